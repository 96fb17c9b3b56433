/*
 * Regenerates the app's animations, icon font and pictures in one run. Each module in the scenes
 * folder is imported and its default export encoded to bytes; the font and the images follow one
 * after the other.
 */
import { readdirSync, writeFileSync } from 'node:fs'
import { writeIconFont } from './classicIcons.ts'
import { writePictures } from './pictures.ts'
import type { Scene } from './riv/motion.ts'
import { writeScene } from './riv/write.ts'

// Writes each scene to an animation file of the same name.
const scenes = new URL('scenes/', import.meta.url)
/**
 * This folder must already exist, because writeFileSync creates files but no folders.
 */
const animations = new URL('../assets/animations/', import.meta.url)

for (const file of readdirSync(scenes)) {
  const name = file.replace('.ts', '')
  const { default: scene } = (await import(new URL(file, scenes).href)) as { default: Scene }
  const bytes = writeScene(scene)
  writeFileSync(new URL(`${name}.riv`, animations), bytes)
  console.log(`${name}.riv  ${(bytes.length / 1024).toFixed(1)} KB`)
}

await writeIconFont(new URL('../assets/fonts/', import.meta.url))
await writePictures(new URL('../assets/images/', import.meta.url))

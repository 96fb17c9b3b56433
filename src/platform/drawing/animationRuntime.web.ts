import { loadOnce } from '../runtime/loadOnce'

/**
 * Loads Rive and its WebAssembly file, which comes from the app's own server. This smaller build can't draw text or play
 * sounds, which the app's animations don't contain.
 */
export const loadRuntime = loadOnce(async () => {
  await new Promise(requestAnimationFrame) // lets a new screen show its text before its animations load
  const [module, binary] = await Promise.all([
    import('@rive-app/canvas-lite'),
    fetchAsset(require('@rive-app/canvas-lite/rive.wasm')),
  ])
  module.RuntimeLoader.setWasmBinary(binary)
  module.RuntimeLoader.setWasmFallbackUrl(null)
  await module.RuntimeLoader.awaitInstance()
  return module
})

/** Loads an animation file and keeps it in memory, so that its next view opens without a blank frame. */
export const loadFile = loadOnce(async (source: number) => {
  const [{ RiveFile }, buffer] = await Promise.all([loadRuntime(), fetchAsset(source)])
  const file = new RiveFile({ buffer })
  await file.init()
  // Rive frees a file when its last instance is released. This instance is never released, so the file stays in
  // memory.
  if (!file.getInstance()) throw new Error('The animation file is missing or broken')
  return file
})

/** On web, `source` is the asset's URL, although it is typed as a number. */
async function fetchAsset(source: number) {
  const answer = await fetch(String(source))
  if (!answer.ok) throw new Error(`${source} answered ${answer.status}`)
  return answer.arrayBuffer()
}

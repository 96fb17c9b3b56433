import { loadOnce } from './loadOnce'

/** The player's code and its binary, from this server. */
export const loadRuntime = loadOnce(async () => {
  const module = await import('@rive-app/canvas')
  module.RuntimeLoader.setWasmUrl(require('@rive-app/canvas/rive.wasm'))
  module.RuntimeLoader.setWasmFallbackUrl(null)
  await module.RuntimeLoader.awaitInstance()
  return module
})

/** A parsed file is kept for good, so that a view of it opens without a blank frame. */
export const loadFile = loadOnce(async (source: number) => {
  const { RiveFile } = await loadRuntime()
  const file = new RiveFile({ src: String(source) }) // in the browser an asset is its address
  await file.init()
  // Taking the instance holds it: a file is otherwise freed with its last view.
  if (!file.getInstance()) throw new Error('The animation file is missing or broken')
  return file
})

import { loadOnce } from './loadOnce'

/** The player's code and its binary, from this server. */
export const loadRuntime = loadOnce(async () => {
  const [module, binary] = await Promise.all([
    import('@rive-app/canvas'),
    fetchAsset(require('@rive-app/canvas/rive.wasm')),
  ])
  module.RuntimeLoader.setWasmBinary(binary)
  module.RuntimeLoader.setWasmFallbackUrl(null)
  await module.RuntimeLoader.awaitInstance()
  return module
})

/** A parsed file is kept for good, so that a view of it opens without a blank frame. */
export const loadFile = loadOnce(async (source: number) => {
  const [{ RiveFile }, buffer] = await Promise.all([loadRuntime(), fetchAsset(source)])
  const file = new RiveFile({ buffer })
  await file.init()
  // Taking the instance holds it: a file is otherwise freed with its last view.
  if (!file.getInstance()) throw new Error('The animation file is missing or broken')
  return file
})

/** In the browser an asset is its address. */
async function fetchAsset(source: number) {
  const answer = await fetch(String(source))
  if (!answer.ok) throw new Error(`${source} answered ${answer.status}`)
  return answer.arrayBuffer()
}

import type * as Runtime from '@rive-app/canvas'
import type { AnimationFile } from './animationPlayer'

let runtime: Promise<typeof Runtime> | undefined

/** The player's code and its binary, loaded once and from this server. */
export function loadRuntime(): Promise<typeof Runtime> {
  runtime ??= startRuntime().catch((error) => {
    runtime = undefined // the next view tries again
    throw error
  })
  return runtime
}

async function startRuntime() {
  const module = await import('@rive-app/canvas')
  module.RuntimeLoader.setWasmUrl(require('@rive-app/canvas/rive.wasm'))
  module.RuntimeLoader.setWasmFallbackUrl(null)
  await module.RuntimeLoader.awaitInstance()
  return module
}

const files = new Map<number, Promise<Runtime.RiveFile>>()

/** A parsed file is kept for good, so that a view of it opens without a blank frame. */
export function loadFile({ source }: AnimationFile): Promise<Runtime.RiveFile> {
  let file = files.get(source)
  if (!file) {
    file = parse(source)
    files.set(source, file)
    file.catch(() => files.delete(source))
  }
  return file
}

async function parse(source: number) {
  const { RiveFile } = await loadRuntime()
  const file = new RiveFile({ src: String(source) }) // in the browser an asset is its address
  await file.init()
  // Taking the instance holds it: a file is otherwise freed with its last view.
  if (!file.getInstance()) throw new Error('The animation file is missing or broken')
  return file
}

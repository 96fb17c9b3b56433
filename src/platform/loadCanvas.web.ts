import { Asset } from 'expo-asset'
import { drawWithoutGpu } from './drawWithoutGpu'
import { loadOnce } from './loadOnce'

/**
 * Brings in the 2D canvas, 3 MB that only some screens need. Code that draws on it must not be imported before,
 * and behind one `import()` only: `lazy(async () => { await loadCanvas(); return import('./drawing') })`.
 */
export const loadCanvas = loadOnce(async () => {
  // Otherwise the canvas draws in another colour space than the page, and no blue matches.
  if ('WebGL2RenderingContext' in globalThis) {
    Object.defineProperty(WebGL2RenderingContext.prototype, 'drawingBufferColorSpace', {
      configurable: true,
      get: () => 'srgb',
      set() {},
    })
  }
  const { default: start } = await import('canvaskit-wasm')
  const { uri } = Asset.fromModule(require('canvaskit-wasm/bin/canvaskit.wasm'))
  const canvasKit = await start({ locateFile: () => uri })
  drawWithoutGpu(canvasKit)
  // The canvas library looks for it here. Its own loader would never try again after a failure.
  Object.assign(globalThis, { CanvasKit: canvasKit })
})

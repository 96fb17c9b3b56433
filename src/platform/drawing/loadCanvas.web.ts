import { Asset } from 'expo-asset'
import { loadOnce } from '../runtime/loadOnce'
import { drawWithoutGpu } from './drawWithoutGpu'

/**
 * Loads Skia (3 MB), which only some screens need. Import code that draws with Skia only afterwards, and with a
 * single `import()`: `lazy(async () => { await loadCanvas(); return import('.') })`.
 */
export const loadCanvas = loadOnce(async () => {
  // Keeps the canvas in the colour space of the page. Otherwise, the same colour would look different in both.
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
  // React Native Skia expects the library here. Its own loader would not try again after a failure.
  Object.assign(globalThis, { CanvasKit: canvasKit })
})

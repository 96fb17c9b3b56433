import { Asset } from 'expo-asset'
import { loadOnce } from './loadOnce'

/**
 * Brings in the 2D canvas, 3 MB that only some screens need. Code that draws on it must not be imported before,
 * and behind one `import()` only: `lazy(async () => { await loadCanvas(); return import('./drawing') })`.
 */
export const loadCanvas = loadOnce(async () => {
  // Otherwise the canvas draws in another colour space than the page, and no blue matches.
  Object.defineProperty(WebGL2RenderingContext.prototype, 'drawingBufferColorSpace', {
    configurable: true,
    get: () => 'srgb',
    set() {},
  })
  const { LoadSkiaWeb } = await import('@shopify/react-native-skia/lib/module/web')
  const { uri } = Asset.fromModule(require('canvaskit-wasm/bin/full/canvaskit.wasm'))
  await LoadSkiaWeb({ locateFile: () => uri })
})

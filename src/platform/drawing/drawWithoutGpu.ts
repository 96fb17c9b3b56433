import type { CanvasKit, GrDirectContext } from 'canvaskit-wasm'

type DrawnOn = HTMLCanvasElement | OffscreenCanvas

/**
 * Lets Skia draw where WebGL is missing, because the graphics driver is blocked or the learner has switched it off.
 * CanvasKit can also draw in memory, but React Native Skia always requests a WebGL context. So this returns fake
 * contexts, and draws in memory for those.
 */
export function drawWithoutGpu(kit: CanvasKit) {
  const { GetWebGLContext, MakeWebGLContext, MakeOnScreenGLSurface, deleteContext } = kit
  /** Canvases without WebGL by their fake handle. Fake handles are negative, real ones positive. */
  const canvases = new Map<number, DrawnOn>()
  let lastHandle = 0
  const canvasOf = new WeakMap<GrDirectContext, DrawnOn>()

  kit.GetWebGLContext = (canvas, options) => {
    const handle = GetWebGLContext.call(kit, canvas, options) || --lastHandle
    if (handle < 0) canvases.set(handle, canvas)
    return handle
  }
  kit.MakeWebGLContext = (handle) => {
    if (handle > 0) return MakeWebGLContext.call(kit, handle)
    const canvas = canvases.get(handle)
    if (!canvas) return null
    const context = { delete() {}, releaseResourcesAndAbandonContext() {} } as unknown as GrDirectContext
    canvasOf.set(context, canvas)
    return context
  }
  kit.MakeOnScreenGLSurface = (context, ...options) => {
    const canvas = canvasOf.get(context)
    return canvas ? kit.MakeSWCanvasSurface(canvas) : MakeOnScreenGLSurface.call(kit, context, ...options)
  }
  kit.deleteContext = (handle) => {
    if (handle < 0) canvases.delete(handle)
    else deleteContext.call(kit, handle)
  }
}

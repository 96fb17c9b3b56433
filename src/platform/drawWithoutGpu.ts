import type { CanvasKit, GrDirectContext } from 'canvaskit-wasm'

type DrawnOn = HTMLCanvasElement | OffscreenCanvas

/**
 * Not every browser has WebGL: a graphics driver may be blocked, or a careful learner. The canvas can also draw in memory,
 * but the library that uses it always asks for WebGL. So this hands out contexts that stand for none.
 */
export function drawWithoutGpu(kit: CanvasKit) {
  const { GetWebGLContext, MakeWebGLContext, MakeOnScreenGLSurface, deleteContext } = kit
  /** By handles below 0, which no real context has. */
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

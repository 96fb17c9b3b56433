import type { Rive } from '@rive-app/canvas-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { AnimationFile, AnimationPlayer, AnimationViewProps } from './animationPlayer'
import { loadFile, loadRuntime } from './animationRuntime.web'

export function AnimationView({ file, autoplay = true, fit = 'contain', style, ...handlers }: AnimationViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const onReady = useEffectEvent((player: AnimationPlayer) => handlers.onReady?.(player))
  const onFirstFrame = useEffectEvent(() => handlers.onFirstFrame?.())
  const onReport = useEffectEvent((name: string) => handlers.onReport?.(name))
  const onFailure = useEffectEvent(() => handlers.onFailure?.())

  useEffect(() => {
    let stop: (() => void) | undefined
    let unmounted = false
    const start = async () => {
      const [runtime, riveFile] = await Promise.all([loadRuntime(), loadFile(file.source)])
      if (unmounted || !canvas.current) return
      const rive = new runtime.Rive({
        riveFile,
        canvas: canvas.current,
        artboard: file.artboard,
        stateMachine: file.machine,
        autoplay,
        autoBind: true,
        shouldDisableRiveListeners: true,
        layout: new runtime.Layout({ fit: fit === 'cover' ? runtime.Fit.Cover : runtime.Fit.Contain }),
        onLoad: () => {
          listenToReports(rive, file, onReport)
          onReady(playerOf(rive))
          if (fit === 'contain') trimCanvas(canvas.current!, rive)
          fitSurface(canvas.current!, rive) // draws the first frame
          onFirstFrame()
        },
        onLoadError: () => onFailure(),
      })
      const resizeObserver = new ResizeObserver(() => canvas.current && fitSurface(canvas.current, rive))
      resizeObserver.observe(canvas.current)
      // Draw nothing while the animation is out of sight, for example on another page of the home.
      const visibilityObserver = new IntersectionObserver((changes) => {
        if (changes.at(-1)?.isIntersecting) rive.startRendering()
        else rive.stopRendering()
      })
      visibilityObserver.observe(canvas.current)
      stop = () => {
        resizeObserver.disconnect()
        visibilityObserver.disconnect()
        rive.cleanup()
      }
    }
    start().catch((error) => {
      console.warn('[animation] Failed to load', file.artboard, error)
      if (!unmounted) onFailure()
    })
    return () => {
      unmounted = true
      stop?.()
    }
  }, [file, autoplay, fit])

  return (
    <View style={style}>
      <div style={{ height: '100%', display: 'grid', placeItems: 'center', containerType: 'size' }}>
        <canvas ref={canvas} aria-hidden style={{ width: '100%', height: '100%' }} />
      </div>
    </View>
  )
}

/** Makes the canvas as small as the artboard, because empty pixels around it cost as much time as drawn ones. */
function trimCanvas(canvas: HTMLCanvasElement, { artboardWidth, artboardHeight }: Rive) {
  const ratio = artboardWidth / artboardHeight
  canvas.style.width = `min(100cqw, ${100 * ratio}cqh)`
  canvas.style.height = `min(100cqh, ${100 / ratio}cqw)`
}

/**
 * Sets the resolution of the canvas from its size in the layout. Rive's `resizeDrawingSurfaceToCanvas()` would use its
 * size on screen, which a running transform changes.
 */
function fitSurface(canvas: HTMLCanvasElement, rive: Rive) {
  const width = Math.round(canvas.clientWidth * devicePixelRatio)
  const height = Math.round(canvas.clientHeight * devicePixelRatio)
  // Setting the size clears the canvas, even if the size stays the same, and an animation that has stopped does not
  // draw again.
  if (canvas.width === width && canvas.height === height) return
  canvas.width = width
  canvas.height = height
  rive.resizeToCanvas()
  rive.drawFrame()
}

function listenToReports(rive: Rive, file: AnimationFile, onReport: (name: string) => void) {
  for (const name of file.reports) rive.viewModelInstance?.trigger(name)?.on(() => onReport(name))
}

function playerOf(rive: Rive): AnimationPlayer {
  const model = rive.viewModelInstance
  return {
    play: () => rive.play(),
    pause: () => rive.pause(),
    playIfNeeded: () => {
      if (!rive.isPlaying) rive.play()
    },
    setBoolean(name, value) {
      const property = model?.boolean(name)
      if (property) property.value = value
    },
    fire: (trigger) => model?.trigger(trigger)?.trigger(),
  }
}

/** Loads a file before its first view is rendered. */
export async function preloadAnimation(file: AnimationFile): Promise<void> {
  await loadFile(file.source)
}

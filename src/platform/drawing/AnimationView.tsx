import {
  ArtboardByName,
  Fit,
  type RiveFile,
  RiveFileFactory,
  RiveView,
  type RiveViewRef,
  type ViewModelInstance,
  type ViewModelTriggerProperty,
} from '@rive-app/react-native'
import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { loadOnce } from '../runtime/loadOnce'
import type { AnimationFile, AnimationPlayer, AnimationViewProps } from './animationPlayer'

type Loaded = {
  riveFile: RiveFile
  model: ViewModelInstance | undefined
  view: ViewLink
}

export function AnimationView({ file, autoplay = true, fit = 'contain', style, ...handlers }: AnimationViewProps) {
  const [loaded, setLoaded] = useState<Loaded>()
  const onReady = useEffectEvent((player: AnimationPlayer) => handlers.onReady?.(player))
  const onFirstFrame = useEffectEvent(() => handlers.onFirstFrame?.())
  const onReport = useEffectEvent((name: string) => handlers.onReport?.(name))
  const onFailure = useEffectEvent(() => handlers.onFailure?.())

  useEffect(() => {
    let unmounted = false
    // Keep the triggers too: iOS ends the listeners of a trigger that is garbage-collected.
    let reports: { trigger: ViewModelTriggerProperty; stopListening: () => void }[] = []
    const start = async () => {
      const riveFile = await loadFile(file.source)
      const viewModel = await riveFile.defaultArtboardViewModelAsync(ArtboardByName(file.artboard))
      const model = await viewModel?.createDefaultInstanceAsync()
      if (unmounted) return
      reports = file.reports.flatMap((name) => {
        const trigger = model?.triggerProperty(name)
        return trigger ? { trigger, stopListening: trigger.addListener(() => onReport(name)) } : []
      })
      const view = new ViewLink(autoplay, () => {
        if (!unmounted) onFirstFrame()
      })
      onReady(playerOf(model, view))
      setLoaded({ riveFile, model, view })
    }
    start().catch((error) => {
      console.warn('[animation] Failed to load', file.artboard, error)
      if (!unmounted) onFailure()
    })
    return () => {
      unmounted = true
      for (const { stopListening } of reports) stopListening()
    }
  }, [file, autoplay])

  return (
    <View style={style}>
      {loaded && (
        <RiveView
          file={loaded.riveFile}
          artboardName={file.artboard}
          stateMachineName={file.machine}
          dataBind={loaded.model}
          autoPlay={autoplay}
          fit={fit === 'cover' ? Fit.Cover : Fit.Contain}
          hybridRef={{ f: (view: RiveViewRef) => void loaded.view.attach(view) }}
          style={{ flex: 1 }}
        />
      )}
    </View>
  )
}

/**
 * Connects a player to its native view, which is created later. Until then, remembers whether the animation should
 * play.
 */
class ViewLink {
  private view: RiveViewRef | undefined
  private shouldPlay: boolean
  private readonly onFirstFrame: () => void

  constructor(autoplay: boolean, onFirstFrame: () => void) {
    this.shouldPlay = autoplay
    this.onFirstFrame = onFirstFrame
  }

  async attach(view: RiveViewRef) {
    // Until it is ready, a view ignores `play` and `pause`.
    await view.awaitViewReady()
    this.view = view
    if (this.shouldPlay) view.playIfNeeded()
    else view.pause()
    // Android reports that it is ready after it has drawn the first frame, iOS shortly before.
    requestAnimationFrame(() => requestAnimationFrame(this.onFirstFrame))
  }

  play() {
    this.shouldPlay = true
    this.view?.play()
  }

  pause() {
    this.shouldPlay = false
    this.view?.pause()
  }

  playIfNeeded() {
    this.shouldPlay = true
    this.view?.playIfNeeded()
  }
}

function playerOf(model: ViewModelInstance | undefined, view: ViewLink): AnimationPlayer {
  return {
    play: () => view.play(),
    pause: () => view.pause(),
    playIfNeeded: () => view.playIfNeeded(),
    setBoolean: (name, value) => model?.booleanProperty(name)?.set(value),
    fire: (trigger) => model?.triggerProperty(trigger)?.trigger(),
  }
}

/** Keeps each file in memory, so that its next view opens quickly. */
const loadFile = loadOnce((source: number) => RiveFileFactory.fromSource(source, undefined))

/** Loads a file before its first view is rendered. */
export async function preloadAnimation(file: AnimationFile): Promise<void> {
  await loadFile(file.source)
}

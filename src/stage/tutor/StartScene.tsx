import { type Ref, useImperativeHandle, useRef } from 'react'
import { AnimationView } from '@/platform/drawing/AnimationView'
import type { AnimationPlayer } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'

/** The animation reports each time it stops moving, also directly after its start. Ignore reports before this time. */
const MIN_DURATION_MS = 900

export type StartSceneHandle = {
  /** Plays the animation as soon as it is loaded. */
  play: () => void
  pause: () => void
}

/** The animation that moves the tutor from the home into a conversation. Mount it again before it plays again. */
export function StartScene({ ref, onEnd }: { ref: Ref<StartSceneHandle>; onEnd: () => void }) {
  const player = useRef<AnimationPlayer>(undefined)
  const startedAt = useRef<number>(undefined)
  const shouldPlayWhenLoaded = useRef(false)

  const startAnimation = () => {
    // Fire the trigger before playing: Android stops an animation in which nothing moves, possibly after a delay.
    player.current?.fire('startAnimation')
    player.current?.play()
  }
  useImperativeHandle(ref, () => ({
    play() {
      startedAt.current = Date.now()
      if (player.current) startAnimation()
      else shouldPlayWhenLoaded.current = true
    },
    pause: () => player.current?.pause(),
  }))

  return (
    <AnimationView
      file={animations.objectiveStart}
      autoplay={false}
      style={{ flex: 1 }}
      onReady={(loaded) => {
        player.current = loaded
        if (shouldPlayWhenLoaded.current) startAnimation()
      }}
      onReport={() => {
        const hasEnded = Date.now() - (startedAt.current ?? 0) >= MIN_DURATION_MS
        if (hasEnded) onEnd()
      }}
    />
  )
}

import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { AnimationView } from '@/platform/AnimationView'
import type { AnimationPlayer } from '@/platform/animationPlayer'
import { animations } from '@/platform/animations'

/** The scene says when it has come to rest; a report before this time belongs to its beginning. */
const START_MIN_MS = 900

export type StartSceneHandle = {
  /** Plays as soon as the scene is loaded. */
  play: () => void
  pause: () => void
  /** Each start plays in a fresh view. */
  renew: () => void
}

/** The scene that carries the tutor from the home into a conversation. */
export function StartScene({ ref, onRest }: { ref: Ref<StartSceneHandle>; onRest: () => void }) {
  const [generation, setGeneration] = useState(0)
  const player = useRef<AnimationPlayer>(undefined)
  const startedAt = useRef<number>(undefined)
  const waiting = useRef(false)

  const begin = () => {
    // Start the scene before it plays: Android stops a playing scene in which nothing moves, and may do so late.
    player.current?.fire('startAnimation')
    player.current?.play()
  }
  useImperativeHandle(ref, () => ({
    play() {
      startedAt.current = Date.now()
      if (player.current) begin()
      else waiting.current = true
    },
    pause: () => player.current?.pause(),
    renew() {
      player.current = undefined
      waiting.current = false
      setGeneration((current) => current + 1)
    },
  }))

  return (
    <AnimationView
      key={generation}
      file={animations.objectiveStart}
      autoplay={false}
      style={{ flex: 1 }}
      onReady={(loaded) => {
        player.current = loaded
        if (waiting.current) begin()
        waiting.current = false
      }}
      onReport={() => {
        if (Date.now() - (startedAt.current ?? 0) >= START_MIN_MS) onRest()
      }}
    />
  )
}

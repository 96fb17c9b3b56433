import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { captureError } from '@/core/report'
import { AnimationView } from '@/platform/drawing/AnimationView'
import type { AnimationPlayer } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'
import {
  BRIMO_INTERRUPTION_COMPLETE_EVENT,
  BRIMO_SPEAKING_READY_EVENT,
  notifyBrimoCoreEvent,
  subscribeBrimoTrigger,
  useBrimoCoreStore,
} from '@/voice/tutor/useBrimoCoreStore'

export type BrimoCoreHandle = {
  /** Shows the current pose and plays the animation, even if `playbackEnabled` is false. */
  reset: () => void
}

type Props = {
  ref?: Ref<BrimoCoreHandle>
  style?: StyleProp<ViewStyle>
  /** Called once, when the character is visible. */
  onViewReady?: () => void
  playbackEnabled?: boolean
}

/**
 * The tutor's character, a Rive animation. It shows the pose in `useBrimoCoreStore`, and reports with
 * `notifyBrimoCoreEvent` when it is ready to speak.
 */
export function BrimoCore({ ref, style, onViewReady, playbackEnabled = true }: Props) {
  const [player, setPlayer] = useState<AnimationPlayer>()

  useImperativeHandle(
    ref,
    () => ({
      reset: () => {
        if (!player) return
        showPose(player)
        player.playIfNeeded()
      },
    }),
    [player],
  )

  useEffect(() => {
    if (!player) return
    showPose(player)
    if (playbackEnabled) player.playIfNeeded()
    else player.pause()
  }, [player, playbackEnabled])

  const playIfEnabled = useEffectEvent(() => {
    if (playbackEnabled) player?.playIfNeeded()
  })
  useEffect(() => {
    if (!player) return
    const stopPose = useBrimoCoreStore.subscribe((pose, previous) => {
      const changed = POSE.filter(([flag]) => pose[flag] !== previous[flag])
      for (const [flag, input] of changed) player.setBoolean(input, pose[flag])
      // If the tutor stops and starts to speak too quickly, the animation does not notice it. This makes it report
      // again.
      if (pose.speaking && !previous.speaking) player.fire('speak')
      if (changed.length > 0) playIfEnabled()
    })
    const stopTriggers = subscribeBrimoTrigger((name) => {
      if (name === 'attention') player.fire(name)
      playIfEnabled()
    })
    return () => {
      stopPose()
      stopTriggers()
    }
  }, [player])

  return (
    <AnimationView
      file={animations.character}
      style={style}
      onReady={(loaded) => {
        showPose(loaded)
        setPlayer(loaded)
      }}
      onFirstFrame={onViewReady}
      onReport={notifyBrimoCoreEvent}
      onFailure={() => {
        captureError('[tutor] The character could not be loaded')
        setPlayer(missingCharacter)
      }}
    />
  )
}

/** The flags of `useBrimoCoreStore`, and the animation's inputs for them. */
const POSE = [
  ['paused', 'pause'],
  ['listening', 'listening'],
  ['speaking', 'speaking'],
  ['transitioning', 'transitioning'],
] as const

function showPose(player: AnimationPlayer) {
  const pose = useBrimoCoreStore.getState()
  for (const [flag, input] of POSE) player.setBoolean(input, pose[flag])
}

/** Replaces an animation that could not be loaded. Conversations wait for its reports, so it sends them. */
const missingCharacter: AnimationPlayer = {
  play() {},
  pause() {},
  playIfNeeded() {},
  setBoolean(name, value) {
    if (name === 'speaking' && value) setTimeout(notifyBrimoCoreEvent, 0, BRIMO_SPEAKING_READY_EVENT)
  },
  fire(trigger) {
    if (trigger === 'attention') setTimeout(notifyBrimoCoreEvent, 0, BRIMO_INTERRUPTION_COMPLETE_EVENT)
  },
}

/*
 * Plays one animation through three phases, driven by the parent through the ref and by the state
 * names that the player reports. `play` shows the layer and starts the loading phase.
 * `finishLoading` only records a request, and the trigger that ends the loading phase fires at the
 * next moment that suits the animation. A later report then starts the entrance of the
 * congratulation. Refs hold the progress, since reports and timers must read current values
 * between renders.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useLatestRef } from '@/core/useLatestRef'
import { useTimers } from '@/design/motion/useTimers'
import { colors } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { type AnimationPlayer, PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'
import { CongratsBlock } from './CongratsBlock'
import { CrossfadeTextSequence } from './CrossfadeTextSequence'

const START_DELAY_MS = 200
/**
 * Longest wait for a loop report after `finishLoading`. After this time the finish trigger fires
 * without the report.
 */
const LOOP_WAIT_MS = 6000
const CONGRATS_DELAY_MS = 1200

export type ConversationCompleteHandle = {
  play: () => void
  /** Lets the animation continue to its end, because the results are loaded. Works once. */
  finishLoading: () => void
}

export type ConversationCompleteProps = {
  /** Shown one after the other while the results are loading. */
  recapLines?: readonly string[]
  /**
   * Becomes the greeting above the title. The congratulation is rendered only if both texts are
   * set.
   */
  congratsBody?: string
  /** Set this shortly before `play`, so that the hidden animation draws its first frame in advance. */
  congratsTitle?: string
  /** Called with the name of each state that the animation reports. */
  onStateChange?: (name: string) => void
  /**
   * Called when the finish trigger fires, which can be up to `LOOP_WAIT_MS` after the call to
   * `finishLoading`.
   */
  onFinishLoading?: () => void
}

/**
 * The end of a conversation that has reached its goal: a loading animation with some text, then the celebration. Mount
 * it again for each conversation, because the animation cannot be rewound.
 */
export function ConversationComplete({
  ref,
  ...props
}: ConversationCompleteProps & { ref?: Ref<ConversationCompleteHandle> }) {
  const { recapLines = [], congratsBody, congratsTitle } = props
  const [stage, setStage] = useState<'hidden' | 'loading' | 'finishing'>('hidden')
  const player = useRef<AnimationPlayer>(undefined)
  const isInLoop = useRef(false)
  const finishState = useRef<'notRequested' | 'requested' | 'fired'>('notRequested')
  const congratsScheduled = useRef(false)
  const congratsProgress = useSharedValue(0)
  const timers = useTimers()
  // Timers and reports can run long after the render that created them, so they read the handlers
  // from here.
  const latest = useLatestRef(props)

  const fire = (trigger: string) => {
    player.current?.fire(trigger)
    player.current?.playIfNeeded()
  }
  const fireFinish = () => {
    // Both a loop report and the fallback timer can get here. The first one after the request
    // changes the state to `fired`, so the trigger and the callback run once. A loop report before
    // the request changes nothing here.
    if (finishState.current !== 'requested') return
    finishState.current = 'fired'
    fire('finishLoading')
    latest.current.onFinishLoading?.()
  }

  const onReport = (name: string) => {
    latest.current.onStateChange?.(name)
    const state = name.toLowerCase()
    if (state.includes('loop')) {
      isInLoop.current = true
      fireFinish()
    }
    // This name must match completely, apart from its case, while a loop state only has to contain
    // "loop". The ref prevents a repeated report from scheduling the entrance again.
    if (state === 'pause out' && !congratsScheduled.current) {
      congratsScheduled.current = true
      timers.after(CONGRATS_DELAY_MS, () => congratsProgress.set(withTiming(1, { duration: 480 })))
    }
  }

  useImperativeHandle(ref, () => ({
    play() {
      setStage('loading')
      player.current?.play()
      timers.after(START_DELAY_MS, () => fire('startAnimation'))
    },
    finishLoading() {
      if (finishState.current !== 'notRequested') return
      finishState.current = 'requested'
      // Removes the recap text but keeps the animation visible. A hidden stage stays hidden, so
      // this call alone does not reveal the animation.
      setStage((current) => (current === 'loading' ? 'finishing' : current))
      // If the loop has already been reported, there may be no further report to wait for, so the
      // trigger fires at once.
      if (isInLoop.current) fireFinish()
      else timers.after(LOOP_WAIT_MS, fireFinish)
    },
  }))

  // The block is mounted with opacity 0 before its entrance. Halfway, at 0.5, it is half opaque
  // and 12 pixels below its final place.
  const entrance = useAnimatedStyle(() => ({
    opacity: congratsProgress.get(),
    transform: [{ translateY: interpolate(congratsProgress.get(), [0, 1], [24, 0], 'clamp') }],
  }))
  const hiddenOpacity = congratsTitle === undefined ? 0 : PRELOADING_OPACITY
  return (
    <>
      <View style={[styles.layer, { opacity: stage === 'hidden' ? hiddenOpacity : 1 }]}>
        <AnimationView
          file={animations.objectiveComplete}
          autoplay={false}
          fit="cover"
          style={styles.fill}
          onReady={(loaded) => {
            player.current = loaded
          }}
          onReport={onReport}
        />
      </View>
      {stage === 'loading' && recapLines.length > 0 && (
        <CrossfadeTextSequence lines={recapLines} holdLast textStyle={styles.recap} />
      )}
      {congratsBody !== undefined && congratsTitle !== undefined && (
        <CongratsBlock overConfetti greeting={congratsBody} title={congratsTitle} animatedStyle={entrance} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  fill: { flex: 1 },
  recap: { ...typeScale.headingL, color: colors.content.primary, textAlign: 'center' },
})

import { useIsFocused } from 'expo-router'
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Animated, { type SharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useLatestRef } from '@/core/useLatestRef'
import { useTimers } from '@/design/motion/useTimers'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { BrimoCore, type BrimoCoreHandle } from './BrimoCore'
import {
  ConversationComplete,
  type ConversationCompleteHandle,
  type ConversationCompleteProps,
} from './ConversationComplete'
import { CORE_Y, START_LIFTED_Y, START_Y, useFlowCanvasLayers } from './flowCanvasLayers'
import { BRIMO_HOME_SLIDE_SPRING } from './pillConstants'
import { StartScene, type StartSceneHandle } from './StartScene'
import { useBrimoCoverStage } from './useBrimoCoverStage'

/** Moves the tutor from the home into a conversation. */
export const CONVERSATION_SPRING = { mass: 1.2, damping: 9, stiffness: 28 } as const

/** Ends as soon as no movement is visible. The conversation then shows its own tutor at the same position. */
const LIFT_SPRING = { ...CONVERSATION_SPRING, energyThreshold: 4e-4 }

const CORE_FADE = { duration: 150 }
/** Fade between the home's tutor and the one that replaces it. It is short, because both start to move. */
const SWAP_FADE = { duration: 50 }
const START_MAX_MS = 3000
const HANDOFF_FALLBACK_MS = 800

export type BrimoFlowCanvasPhase =
  'home' | 'conversation-start' | 'conversation-start-settled' | 'conversation-idle' | 'conversation-complete'

/** A function that does not fit the current phase does nothing. */
export type BrimoFlowCanvasHandle = {
  startConversation: () => void
  finishConversationStartHandoff: () => void
  enterConversationMode: (options?: { keepRiveActive?: boolean }) => void
  completeConversation: () => void
  finishConversationCompleteLoading: () => void
  prepareHomeCoreForReveal: () => void
  reset: (options?: { snap?: boolean }) => void
}

type Props = {
  ref?: Ref<BrimoFlowCanvasHandle>
  style?: StyleProp<ViewStyle>
  onPhaseChange?: (phase: BrimoFlowCanvasPhase) => void
  coreOverlay?: ReactNode
  /** Vertical position of the overlay, as a fraction of the stage's height. */
  coreOverlayY?: number
  coreOffsetY?: SharedValue<number>
  /** Pauses the character's animation. */
  suspended?: boolean
  onStartHandoffFallback?: () => void
  celebration?: ConversationCompleteProps
}

/**
 * Shows the tutor on the home. `StartScene` moves it into a conversation, which then shows a tutor of its own. If the
 * conversation reaches its goal, `ConversationComplete` shows the celebration here.
 */
export function BrimoFlowCanvas({ ref, suspended = false, ...props }: Props) {
  const { onLayout, stageStyle, coverScale } = useBrimoCoverStage()
  const { core, start, coreStyle, startStyle } = useFlowCanvasLayers(coverScale, props.coreOffsetY)
  const isFocused = useIsFocused()
  const [isCorePlaying, setIsCorePlaying] = useState(true)
  /** The `key` of the animations that each conversation needs from the beginning. */
  const [talkNumber, setTalkNumber] = useState(0)
  const phase = useRef<BrimoFlowCanvasPhase>('home')
  const coreHandle = useRef<BrimoCoreHandle>(null)
  const startScene = useRef<StartSceneHandle>(null)
  const completion = useRef<ConversationCompleteHandle>(null)
  const handoffDone = useRef(false)
  /**
   * What must end before a conversation has started: the animation (`scene`) and the tutor's movement (`place`). On
   * slow devices, the animation may end first.
   */
  const pendingParts = useRef(new Set<'scene' | 'place'>())
  const timers = useTimers()
  const latest = useLatestRef(props)

  const changePhase = (next: BrimoFlowCanvasPhase) => {
    phase.current = next
    latest.current.onPhaseChange?.(next)
  }

  const finishStartHandoff = () => {
    if (handoffDone.current || phase.current === 'home' || phase.current === 'conversation-complete') return
    handoffDone.current = true
    // Hide it without a fade: the conversation's tutor is at the same position, and may start to move in this frame.
    start.opacity.set(0)
    startScene.current?.pause()
  }

  const finishPart = (part: 'scene' | 'place') => {
    pendingParts.current.delete(part)
    if (phase.current !== 'conversation-start' || pendingParts.current.size > 0) return
    core.y.set(CORE_Y.conversation)
    // Callers react to the end of the start, which is a phase without a duration.
    changePhase('conversation-start-settled')
    changePhase('conversation-idle')
    timers.after(HANDOFF_FALLBACK_MS, () => (latest.current.onStartHandoffFallback ?? finishStartHandoff)())
  }

  const pauseCore = () => {
    if (phase.current !== 'home') setIsCorePlaying(false)
  }

  useImperativeHandle(ref, () => ({
    startConversation() {
      if (phase.current !== 'home') return
      timers.clear()
      changePhase('conversation-start')
      handoffDone.current = false
      pendingParts.current = new Set(['scene', 'place'])
      start.y.set(START_LIFTED_Y)
      start.y.set(withSpring(START_Y, LIFT_SPRING, (finished) => finished && scheduleOnRN(finishPart, 'place')))
      startScene.current?.play()
      timers.after(START_MAX_MS, () => finishPart('scene'))
      start.opacity.set(1)
      core.opacity.set(withTiming(0, SWAP_FADE, () => scheduleOnRN(pauseCore)))
    },
    finishConversationStartHandoff: finishStartHandoff,
    enterConversationMode({ keepRiveActive = false } = {}) {
      if (phase.current !== 'home') return
      timers.clear()
      changePhase('conversation-idle')
      core.opacity.set(withTiming(0, SWAP_FADE))
      if (!keepRiveActive) setIsCorePlaying(false)
    },
    completeConversation() {
      if (phase.current !== 'conversation-idle') return
      timers.clear()
      changePhase('conversation-complete')
      core.opacity.set(withTiming(0, CORE_FADE))
      completion.current?.play()
    },
    finishConversationCompleteLoading: () => completion.current?.finishLoading(),
    prepareHomeCoreForReveal() {
      setIsCorePlaying(true)
      coreHandle.current?.reset()
    },
    reset({ snap = false } = {}) {
      timers.clear()
      changePhase('home')
      start.opacity.set(PRELOADING_OPACITY)
      start.y.set(START_LIFTED_Y)
      setTalkNumber((number) => number + 1)
      setIsCorePlaying(true)
      if (snap) {
        core.y.set(CORE_Y.home)
        core.opacity.set(withTiming(1, SWAP_FADE))
      } else {
        core.y.set(withSpring(CORE_Y.home, BRIMO_HOME_SLIDE_SPRING))
        core.opacity.set(1)
      }
      coreHandle.current?.reset()
    },
  }))

  return (
    <View onLayout={onLayout} style={[styles.canvas, props.style]}>
      <View style={stageStyle}>
        <Animated.View style={[styles.layer, startStyle]}>
          <StartScene key={talkNumber} ref={startScene} onEnd={() => finishPart('scene')} />
        </Animated.View>
        <Animated.View style={[StyleSheet.absoluteFill, coreStyle]}>
          <BrimoCore ref={coreHandle} style={styles.core} playbackEnabled={isCorePlaying && isFocused && !suspended} />
        </Animated.View>
        {props.coreOverlay && (
          <View pointerEvents="box-none" style={[styles.overlay, { top: `${(props.coreOverlayY ?? 0) * 100}%` }]}>
            {props.coreOverlay}
          </View>
        )}
      </View>
      <ConversationComplete key={talkNumber} ref={completion} {...props.celebration} />
    </View>
  )
}

const styles = StyleSheet.create({
  canvas: { flex: 1, ...clippedStyle },
  core: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  overlay: { position: 'absolute', left: 0, right: 0, alignItems: 'center', zIndex: 10 },
})

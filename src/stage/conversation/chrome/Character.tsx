/*
 * Places the tutor's two forms, character and pills, on top of each other and sets how visible
 * each one is. The turn, a pause, closing and the completion step choose the opacities and the
 * heights of the pills. Position is separate from that: `useTravelStyles` joins the shared values
 * of the header morph, the close and the screen, and derives one transform for each form. The
 * character reports when it is ready, and this state flows back into the opacities.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BrimoCoreWithPills } from '../../tutor/BrimoCoreWithPills'
import { BRIMO_DEFAULT_PILL_HEIGHTS, BRIMO_PILL_BBOX, BRIMO_PILL_SETTLE_MS } from '../../tutor/pillConstants'
import { pillFrame } from '../../tutor/teleportGeometry'
import type { useBrimoCoverStage } from '../../tutor/useBrimoCoverStage'
import type { TurnHandoff } from '../../tutor/useBrimoTurnHandoff'
import type { ChromeProps } from './ChromeProps'
import { corePose, headerCenterY, pillPose } from './poses'
import { tutorOpacities } from './tutorOpacities'
import type { useCloseHandoff } from './useCloseHandoff'
import type { useHeaderMorph } from './useHeaderMorph'

const COMPLETION_FADE = { transitionProperty: 'opacity', transitionDuration: 180 } as const

type BrimoCoverStage = ReturnType<typeof useBrimoCoverStage>

type Props = {
  chrome: ChromeProps
  paused: boolean
  stage: BrimoCoverStage
  turn: TurnHandoff
  headerMorph: ReturnType<typeof useHeaderMorph>
  close: ReturnType<typeof useCloseHandoff>
}

/** Shows the tutor as the character or as pills, at its current position. `chrome.center` replaces it. */
export function Character({ chrome, paused, stage, turn, headerMorph, close }: Props) {
  const { center, bodyOffsetYProgress, pose = 'free' } = chrome
  // Either condition is enough: the opacities then treat the tutor as paused, and the pills are no
  // longer active.
  const held = paused || chrome.api.awaitingResumeSpeaking
  const { completePhase = 'none' } = chrome
  /** The pills ignore the tutor's voice, and have the same heights as on the home. */
  const arePillsAtRest = completePhase !== 'none' || close.face === 'pills'
  // Pills at rest ignore the overrides of the screen. Otherwise height and duration can be
  // overridden independently, and a duration of 0 counts, because `??` skips only null and
  // undefined.
  const pillMorph = arePillsAtRest
    ? { to: BRIMO_DEFAULT_PILL_HEIGHTS, duration: BRIMO_PILL_SETTLE_MS }
    : {
        to: chrome.pillMorphToOverride ?? turn.pillMorphTo,
        duration: chrome.pillMorphDurationOverride ?? turn.pillMorphDuration,
      }
  /** `BrimoFlowCanvas` shows the celebration instead. */
  const isReplaced = completePhase === 'celebration' || completePhase === 'header-out'
  const { coverScale } = stage
  const [coreReady, setCoreReady] = useState(false)
  const faces = tutorOpacities({
    isCoreReady: coreReady,
    closeFace: close.face,
    isPaused: held,
    turn,
    pose,
  })
  // While closing, the character stays mounted even at opacity 0.
  const hasCore = faces.core > 0 || close.closing
  // Once the character is unmounted, its readiness is out of date, and the next one must report
  // again. Setting state during render makes React repeat the render before it shows anything. The
  // check of `coreReady` ends this after one repetition.
  if (coreReady && !hasCore) setCoreReady(false)
  const { coreStyle, pillStyle } = useTravelStyles({
    stage,
    headerMorph,
    endY: close.endY,
    bodyOffsetY: bodyOffsetYProgress,
  })

  // Comes after the hooks, so that a screen can set or remove `center` between renders. With it,
  // the stage is not measured here and the ready callbacks are not called. An empty value such as
  // null shows the tutor.
  if (center) {
    return (
      <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, chrome.centerStyle]}>
        {center}
      </Animated.View>
    )
  }
  // Touches pass through the tutor to the layers around it. The layout of this full-size view is
  // what the stage measures.
  return (
    <Animated.View
      pointerEvents="none"
      onLayout={stage.onLayout}
      style={[StyleSheet.absoluteFill, chrome.brimoBodyStyle]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, COMPLETION_FADE, { opacity: isReplaced ? 0 : 1 }]}>
        <View style={stage.stageStyle}>
          <BrimoCoreWithPills
            renderCore={hasCore}
            coreStyle={[coreStyle, styles.core, { opacity: faces.core }]}
            onCoreViewReady={() => {
              // Leads to a new render in which `tutorOpacities` knows that the character can be
              // shown.
              setCoreReady(true)
              chrome.onCoreViewReady?.()
              chrome.onBrimoBodyReady?.()
            }}
            pillStyle={[pillFrame(coverScale), pillStyle, styles.pills, { opacity: faces.pills }]}
            pillClusterWidth={BRIMO_PILL_BBOX.width * coverScale}
            pillMagnitudes={chrome.api.brimoMagnitudes}
            pillsActive={turn.pillsActive && !held && !arePillsAtRest}
            pillsEnabled={turn.pillsVisible}
            pillMorphTo={pillMorph.to}
            pillMorphDuration={pillMorph.duration}
            onPillCanvasReady={() => {
              // The canvas can become ready while the pills are switched off. Then nothing has
              // appeared, so nothing is reported.
              if (turn.pillsVisible) chrome.onBrimoBodyReady?.()
            }}
          />
        </View>
      </Animated.View>
    </Animated.View>
  )
}

type TravelOptions = {
  stage: BrimoCoverStage
  headerMorph: { morph: SharedValue<number>; settle: SharedValue<number> }
  endY: SharedValue<number>
  bodyOffsetY: SharedValue<number> | undefined
}

/**
 * Returns the styles that move the tutor between the middle of the stage, the header and its position on the home: one
 * for the character, and one for the pills. `Travel` explains the values.
 */
function useTravelStyles({ stage, headerMorph, endY, bodyOffsetY }: TravelOptions) {
  const { coverScale, viewportHeight } = stage
  const { morph, settle } = headerMorph
  const insets = useSafeAreaInsets()
  const geometry = { coverScale, viewportHeight, headerCenterY: headerCenterY(insets.top) }
  // Collects all inputs once, so that both forms are computed from the same values in a frame.
  // Without `bodyOffsetY` the tutor is never on its way home, which equals 0.
  const travel = useDerivedValue(() => ({
    morph: morph.get(),
    settle: settle.get(),
    towardsHome: bodyOffsetY?.get() ?? 0,
    endY: endY.get(),
  }))
  return {
    coreStyle: useAnimatedStyle(() => toTransform(corePose(travel.get(), geometry))),
    pillStyle: useAnimatedStyle(() => toTransform(pillPose(travel.get(), geometry))),
  }
}

/**
 * Runs inside animated styles on the UI thread and therefore has to be a worklet.
 */
function toTransform({ translateY, scale }: { translateY: number; scale: number }) {
  'worklet'
  // The order matters: with `translateY` 100 and `scale` 0.5 the view moves by 100. If the scale
  // came first, it would move by only 50.
  return { transform: [{ translateY }, { scale }] }
}

/**
 * Where both forms are visible, the pills are in front of the character.
 */
const styles = StyleSheet.create({
  core: { zIndex: 1 },
  pills: { zIndex: 2 },
})

import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'
import type { BrimoMagnitudes } from '@/voice/tutor/useBrimoMagnitudes'
import {
  BRIMO_CLUSTER_ASPECT,
  BRIMO_PILL_BBOX,
  BRIMO_PILL_SPECS,
  BRIMO_PILL_WIDTH,
  CANVAS_VSCALE,
  type PillHeights,
} from './pillConstants'
import { breathHeight, type PillIndex, pillGoal, pillPartner } from './pillMotion'

const BREATH_TIMING = { duration: 1500, easing: Easing.inOut(Easing.sin) }
const VOICE_TIMING = { duration: 100 }
const MORPH_EASING = Easing.inOut(Easing.cubic)
/** Duration in which the pills return to their normal height before they breathe, and when they stop. */
const BREATH_RESET_MS = { visible: 260, hidden: 120 }

type Props = {
  clusterWidth: number
  /** The tutor's voice in four frequency bands, one for each pill. */
  magnitudes?: BrimoMagnitudes
  /** The pills follow the voice. Otherwise they breathe. */
  active?: boolean
  /** The pills are visible. */
  enabled?: boolean
  /** Requested heights in artboard units. A pill without one continues to breathe or to follow the voice. */
  morphTo?: readonly (number | undefined)[] | PillHeights
  /** Duration in ms of the change to the heights in `morphTo`. */
  morphDuration?: number
  /** Called when the pills become visible. */
  onReady?: () => void
}

/**
 * The tutor's voice as four pills. They breathe in silence, move with the voice, and can change to requested heights.
 * They are normal views, which are faster here than a canvas.
 */
export function CanvasBrimoPills({
  clusterWidth,
  magnitudes,
  active: followsVoice = false,
  enabled: isVisible = true,
  morphTo,
  morphDuration = 250,
  onReady,
}: Props) {
  const breathProgress = useBreathProgress({ isVisible, followsVoice })

  const reportReady = useEffectEvent(() => onReady?.())
  const isReady = isVisible && clusterWidth > 0
  useEffect(() => {
    if (isReady) reportReady()
  }, [isReady])

  const clusterHeight = clusterWidth / BRIMO_CLUSTER_ASPECT
  const heightForLoudVoice = clusterHeight * CANVAS_VSCALE
  return (
    <View style={{ width: clusterWidth, height: heightForLoudVoice, pointerEvents: 'none' }}>
      {BRIMO_PILL_SPECS.map(({ left }, index) => (
        <Pill
          key={left}
          index={index as PillIndex}
          scale={clusterWidth / BRIMO_PILL_BBOX.width}
          centerY={heightForLoudVoice / 2}
          breathProgress={breathProgress}
          followsVoice={followsVoice}
          magnitudes={magnitudes}
          morphHeight={morphTo?.[index]}
          morphDuration={morphDuration}
        />
      ))}
    </View>
  )
}

/** Returns a value that alternates between 0 and 1 while the pills are visible and silent. Otherwise it returns to 0. */
function useBreathProgress({ isVisible, followsVoice }: { isVisible: boolean; followsVoice: boolean }) {
  const breathProgress = useSharedValue(0)
  useEffect(() => {
    const duration = isVisible ? BREATH_RESET_MS.visible : BREATH_RESET_MS.hidden
    const returnToZero = withTiming(0, { duration, easing: Easing.out(Easing.cubic) })
    const isBreathing = isVisible && !followsVoice
    breathProgress.set(
      isBreathing ? withSequence(returnToZero, withRepeat(withTiming(1, BREATH_TIMING), -1, true)) : returnToZero,
    )
  }, [breathProgress, isVisible, followsVoice])
  return breathProgress
}

type PillProps = {
  index: PillIndex
  /** Pixels per artboard unit. */
  scale: number
  /** Vertical centre of the pill, in pixels. */
  centerY: number
  breathProgress: SharedValue<number>
  followsVoice: boolean
  magnitudes: BrimoMagnitudes | undefined
  /** Requested height in artboard units. */
  morphHeight: number | undefined
  morphDuration: number
}

function Pill({
  index,
  scale,
  centerY,
  breathProgress,
  followsVoice,
  magnitudes,
  morphHeight,
  morphDuration,
}: PillProps) {
  const { color, left, h: restHeight } = BRIMO_PILL_SPECS[index]
  const { height, breathStrength } = usePillHeight({ index, followsVoice, magnitudes, morphHeight, morphDuration })

  const heightStyle = useAnimatedStyle(() => {
    const addedByBreath = breathHeight(index, restHeight, breathProgress.get() * breathStrength.get())
    const heightInPixels = (height.get() + addedByBreath) * scale
    return { height: heightInPixels, top: centerY - heightInPixels / 2 }
  })
  const width = BRIMO_PILL_WIDTH * scale
  return (
    <Animated.View
      style={[
        { position: 'absolute', left: left * scale, width, borderRadius: width / 2, backgroundColor: color },
        heightStyle,
      ]}
    />
  )
}

type PillHeightOptions = Pick<PillProps, 'index' | 'followsVoice' | 'magnitudes' | 'morphHeight' | 'morphDuration'>

/**
 * Animates a pill to its goal: the requested height, the volume of the voice, or its normal height. Returns the height
 * without the breath, in artboard units, and how much the pill breathes, from 0 to 1.
 */
function usePillHeight({ index, followsVoice, magnitudes, morphHeight, morphDuration }: PillHeightOptions) {
  const restHeight = BRIMO_PILL_SPECS[index].h
  const [firstGoal] = useState(() => pillGoal({ index, restHeight, morphHeight, followsVoice, volume: 0 }))
  const height = useSharedValue(firstGoal.height)
  const breathStrength = useSharedValue(firstGoal.mode === 'breathing' ? 1 : 0)
  const ownMagnitude = magnitudes?.[index]
  const partnerMagnitude = magnitudes?.[pillPartner(index)]

  useAnimatedReaction(
    () => {
      const volume = ((ownMagnitude?.get() ?? 0) + (partnerMagnitude?.get() ?? 0)) / 2
      return { ...pillGoal({ index, restHeight, morphHeight, followsVoice, volume }), morphDuration }
    },
    (goal, previousGoal) => {
      const isNewMode = goal.mode !== previousGoal?.mode
      const isNewHeight = goal.height !== previousGoal?.height
      const isNewDuration = goal.mode === 'requested' && goal.morphDuration !== previousGoal?.morphDuration
      // Without a change, let the running animation continue.
      if (!isNewMode && !isNewHeight && !isNewDuration) return

      const requestedTiming = { duration: goal.morphDuration, easing: MORPH_EASING }
      const timing = { requested: requestedTiming, voice: VOICE_TIMING, breathing: BREATH_TIMING }[goal.mode]
      height.set(withTiming(goal.height, timing))
      if (isNewMode) breathStrength.set(withTiming(goal.mode === 'breathing' ? 1 : 0, timing))
    },
  )
  return { height, breathStrength }
}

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
import type { BrimoMagnitudes } from '@/voice/useBrimoMagnitudes'
import {
  BRIMO_CLUSTER_ASPECT,
  BRIMO_PILL_BBOX,
  BRIMO_PILL_SPECS,
  BRIMO_PILL_WIDTH,
  CANVAS_VSCALE,
  type PillHeights,
} from './pillConstants'
import { breathHeight, type PillIndex, pillGoal, pillPartner } from './pillMotion'

const BREATH = { duration: 1500, easing: Easing.inOut(Easing.sin) }
const VOICE = { duration: 100 }
const MORPH_EASING = Easing.inOut(Easing.cubic)

type Props = {
  clusterWidth: number
  /** The tutor's voice in four frequency bands. */
  magnitudes?: BrimoMagnitudes
  /** The pills follow the voice. Otherwise they breathe. */
  active?: boolean
  /** The pills are visible. */
  enabled?: boolean
  /** Requested heights in artboard units. A pill without one continues to breathe or to follow the voice. */
  morphTo?: readonly (number | undefined)[] | PillHeights
  morphDuration?: number
  onReady?: () => void
}

/**
 * The tutor's voice as four pills. They breathe in silence, move with the voice, and can change to requested heights.
 * They are normal views, which are faster here than a canvas.
 */
export function CanvasBrimoPills({
  clusterWidth,
  magnitudes,
  active = false,
  enabled = true,
  morphTo,
  morphDuration = 250,
  ...handlers
}: Props) {
  const breath = useBreath(enabled, active)
  const scale = clusterWidth / BRIMO_PILL_BBOX.width
  const height = (clusterWidth / BRIMO_CLUSTER_ASPECT) * CANVAS_VSCALE

  const onReady = useEffectEvent(() => handlers.onReady?.())
  const drawable = enabled && clusterWidth > 0
  useEffect(() => {
    if (drawable) onReady()
  }, [drawable])

  return (
    <View style={{ width: clusterWidth, height, pointerEvents: 'none' }}>
      {BRIMO_PILL_SPECS.map((spec, index) => (
        <Pill
          key={spec.left}
          index={index as PillIndex}
          scale={scale}
          middle={height / 2}
          breath={breath}
          active={active}
          magnitudes={magnitudes}
          morphHeight={morphTo?.[index]}
          morphDuration={morphDuration}
        />
      ))}
    </View>
  )
}

/** Alternates between 0 and 1 while the pills are visible and silent. */
function useBreath(enabled: boolean, active: boolean) {
  const breath = useSharedValue(0)
  useEffect(() => {
    const out = withTiming(0, { duration: enabled ? 260 : 120, easing: Easing.out(Easing.cubic) })
    breath.set(enabled && !active ? withSequence(out, withRepeat(withTiming(1, BREATH), -1, true)) : out)
  }, [breath, enabled, active])
  return breath
}

type PillProps = {
  index: PillIndex
  /** Pixels per artboard unit. */
  scale: number
  middle: number
  breath: SharedValue<number>
  active: boolean
  magnitudes: BrimoMagnitudes | undefined
  morphHeight: number | undefined
  morphDuration: number
}

function Pill({ index, scale, middle, breath, active, magnitudes, morphHeight, morphDuration }: PillProps) {
  const { color, left, h: restHeight } = BRIMO_PILL_SPECS[index]
  const [firstGoal] = useState(() => pillGoal({ index, restHeight, morphHeight, active, voice: 0 }))
  const height = useSharedValue(firstGoal.height)
  /** How much the pill breathes, from 0 to 1. */
  const breathStrength = useSharedValue(firstGoal.rule === 'idle' ? 1 : 0)
  const ownMagnitude = magnitudes?.[index]
  const partnerMagnitude = magnitudes?.[pillPartner(index)]

  // Start an animation only when the goal changes, so that the running one is not interrupted.
  useAnimatedReaction(
    () => {
      const voice = ((ownMagnitude?.get() ?? 0) + (partnerMagnitude?.get() ?? 0)) / 2
      return { ...pillGoal({ index, restHeight, morphHeight, active, voice }), morphDuration }
    },
    (goal, previous) => {
      const hasSameGoal = goal.rule === previous?.rule && goal.height === previous.height
      const hasSameDuration = goal.rule !== 'morph' || goal.morphDuration === previous?.morphDuration
      if (hasSameGoal && hasSameDuration) return
      const morph = { duration: goal.morphDuration, easing: MORPH_EASING }
      const animation = { morph, active: VOICE, idle: BREATH }[goal.rule]
      height.set(withTiming(goal.height, animation))
      if (goal.rule !== previous?.rule) breathStrength.set(withTiming(goal.rule === 'idle' ? 1 : 0, animation))
    },
  )

  const shape = useAnimatedStyle(() => {
    const drawn = (height.get() + breathHeight(index, restHeight, breath.get() * breathStrength.get())) * scale
    return { height: drawn, top: middle - drawn / 2 }
  })
  const width = BRIMO_PILL_WIDTH * scale
  return (
    <Animated.View
      style={[
        { position: 'absolute', left: left * scale, width, borderRadius: width / 2, backgroundColor: color },
        shape,
      ]}
    />
  )
}

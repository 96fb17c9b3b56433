import { useEffect } from 'react'
import { View } from 'react-native'
import {
  cancelAnimation,
  Easing,
  type SharedValue,
  useDerivedValue,
  useFrameCallback,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { clamp01 } from '@/design/motion/progress'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { primitive } from '@/design/tokens'
import { FOOTER_LIFT, WAVE_SOURCE_WIDTH } from './footerMetrics'
import { WaveShape } from './WaveShape'
import { WAVE_HEADROOM, type WavePlace, waveEdge, wavePlaces } from './waveGeometry'

const { blues, cream, neutrals } = primitive

const FILLS = { listening: blues[100], complete: cream[100], neutral: neutrals['white-100'] }

const SWELL_TIMING = { duration: 1000, easing: Easing.linear }
const RIPPLE_CHANGE = { duration: 320, easing: Easing.out(Easing.cubic) }
const GAIN = 1.3
const VERTICAL_OFFSET = -4

export type FooterWave = {
  state: keyof typeof FILLS
  isRippling: boolean
  /** Volume of the learner's voice, from 0 to 1. A louder voice makes faster and higher ripples. */
  liveIntensity: SharedValue<number>
}

type Props = FooterWave & {
  width: number
  /** Height of the footer. The ripples rise above it. */
  height: number
}

/** The curved background of the footer. It ripples while the app listens. */
export function BrimoFooterWave({ width, height, state, isRippling, liveIntensity }: Props) {
  const places = wavePlaces(width)
  const edge = useWaveEdge(places, width, isRippling, liveIntensity)
  return (
    <View style={{ width, height, overflow: 'visible', pointerEvents: 'none' }}>
      <View style={{ position: 'absolute', left: 0, bottom: -FOOTER_LIFT }}>
        <WaveShape
          places={places}
          edge={edge}
          width={width}
          height={WAVE_HEADROOM + height + FOOTER_LIFT}
          color={FILLS[state]}
        />
      </View>
    </View>
  )
}

function useWaveEdge(places: WavePlace[], width: number, isRippling: boolean, liveIntensity: SharedValue<number>) {
  const gain = (GAIN * width) / WAVE_SOURCE_WIDTH
  const rippleProgress = useSwitchProgress(isRippling, RIPPLE_CHANGE)
  const swell = useSwell(isRippling)
  const ripplePhase = useRipplePhase(isRippling, liveIntensity)
  return useDerivedValue(() =>
    waveEdge(places, {
      swell: swell.get(),
      ripplePhase: ripplePhase.get(),
      intensity: clamp01(liveIntensity.get()),
      rippleProgress: rippleProgress.get(),
      gain,
      verticalOffset: VERTICAL_OFFSET,
    }),
  )
}

/** Returns a value that alternates between 0 and 1 while the wave ripples. */
function useSwell(isRippling: boolean) {
  const swell = useSharedValue(0)
  useEffect(() => {
    if (!isRippling) return
    swell.set(0)
    swell.set(withRepeat(withTiming(1, SWELL_TIMING), -1, true))
    return () => cancelAnimation(swell)
  }, [swell, isRippling])
  return swell
}

/**
 * Moves the ripples outwards: one every two seconds in silence, four per second at full volume. Stops when `isRippling`
 * is false, because it takes time in every frame.
 */
function useRipplePhase(isRippling: boolean, liveIntensity: SharedValue<number>) {
  const phase = useSharedValue(0)
  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    const seconds = Math.min(0.1, (timeSincePreviousFrame ?? 1000 / 60) / 1000)
    const turnsPerSecond = 0.5 * (1 + 7 * clamp01(liveIntensity.get()))
    phase.set((phase.get() + seconds * turnsPerSecond * 2 * Math.PI) % (2 * Math.PI))
  }, false)
  useEffect(() => {
    frames.setActive(isRippling)
  }, [frames, isRippling])
  return phase
}

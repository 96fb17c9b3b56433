import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  Easing,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'
import { addPlaybackFrequencyDataListener } from '@/voice/playback/audioPlayback'
import type { BrimoMagnitudes } from '@/voice/tutor/useBrimoMagnitudes'
import { classicColors } from '../controls/colors'

/** The bars of the tutor breathe slowly ("idle"), follow the voice ("active") or do not move ("paused"). */
export type BrimoVisualizerStatus = 'idle' | 'active' | 'paused'

type BrimoVisualizerProps = {
  status?: BrimoVisualizerStatus
  size?: number
  /** Makes the view two thirds as high as it is wide, instead of square. The highest bar still fits. */
  minimizeHeight?: boolean
  /**
   * Volume of the voice in a room, in four frequency bands. Without it, the bars follow the audio that the app plays.
   */
  magnitudes?: BrimoMagnitudes
}

const BARS = [
  { color: classicColors.primary, breathDepth: 0.5 },
  { color: classicColors.pink, breathDepth: 1 },
  { color: classicColors.yellow, breathDepth: 1 },
  { color: classicColors.primary, breathDepth: 0.5 },
]

/** The volume of loud speech. The audio player and the voice room use different scales. */
const LOUD_MAGNITUDES = { player: 700, room: 220 }
const BAR_DURATION = 150
/** How far the bars rise while the tutor breathes, from 0 to 1. */
const BREATH_DEPTH = 0.12
const BREATH_TIMING = { duration: 1500, easing: Easing.inOut(Easing.sin) }

/** The tutor of the classic screens: four bars that move with the tutor's voice. */
export function BrimoVisualizer({
  status = 'active',
  size = 300,
  minimizeHeight = false,
  magnitudes,
}: BrimoVisualizerProps) {
  const playedMagnitudes = usePlayedMagnitudes(status === 'active' && !magnitudes)
  const bands = magnitudes ?? playedMagnitudes
  const breath = useBreath(status === 'idle', bands)
  return (
    <View style={[styles.bars, { width: size, height: minimizeHeight ? (size * 2) / 3 : size, gap: size * 0.04 }]}>
      {bands.map((magnitude, band) => (
        <FrequencyBand
          // biome-ignore lint/suspicious/noArrayIndexKey: a band is identified by its position
          key={band}
          magnitude={magnitude}
          loud={magnitudes ? LOUD_MAGNITUDES.room : LOUD_MAGNITUDES.player}
          breath={breath}
          size={size}
          isBreathing={status === 'idle'}
          {...BARS[band]!}
        />
      ))}
    </View>
  )
}

/** Returns the volume of the audio that the app plays, in four frequency bands. */
function usePlayedMagnitudes(listening: boolean): BrimoMagnitudes {
  const low = useSharedValue(0)
  const lowMiddle = useSharedValue(0)
  const highMiddle = useSharedValue(0)
  const high = useSharedValue(0)
  useEffect(() => {
    if (!listening) return
    const subscription = addPlaybackFrequencyDataListener(({ bands }) => {
      for (const [band, value] of [low, lowMiddle, highMiddle, high].entries()) value.set(bands[band] ?? 0)
    })
    return () => subscription.remove()
  }, [listening, low, lowMiddle, highMiddle, high])
  return [low, lowMiddle, highMiddle, high]
}

/** While `breathing` is true, lowers all bars, and returns a value that rises and falls slowly. */
function useBreath(breathing: boolean, bands: BrimoMagnitudes) {
  const breath = useSharedValue(0)
  const [first, second, third, fourth] = bands
  useEffect(() => {
    if (!breathing) return
    for (const band of [first, second, third, fourth]) band.set(0)
    // Start after the bars have returned to their lowest height.
    breath.set(withDelay(BAR_DURATION, withRepeat(withTiming(BREATH_DEPTH, BREATH_TIMING), -1, true)))
    return () => breath.set(0)
  }, [breathing, breath, first, second, third, fourth])
  return breath
}

type FrequencyBandProps = {
  magnitude: SharedValue<number>
  loud: number
  breath: SharedValue<number>
  isBreathing: boolean
  breathDepth: number
  size: number
  color: string
}

function FrequencyBand({ magnitude, loud, breath, isBreathing, breathDepth, size, color }: FrequencyBandProps) {
  const lowest = size * 0.25
  const highest = (size * 7) / 12
  const width = size * 0.2
  const height = useAnimatedStyle(() => {
    if (isBreathing && breath.get() !== 0) return { height: lowest + (highest - lowest) * breath.get() * breathDepth }
    const level = interpolate(magnitude.get(), [0, loud], [lowest, highest], 'clamp')
    return { height: withTiming(level, { duration: BAR_DURATION }) }
  })
  return <Animated.View style={[{ width, borderRadius: width / 2, backgroundColor: color }, height]} />
}

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
})

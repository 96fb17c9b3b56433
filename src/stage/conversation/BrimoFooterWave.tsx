import { useEffect } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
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
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { primitive } from '@/design/tokens'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { WAVE_SOURCE_WIDTH } from './footerMetrics'
import { WaveShape } from './WaveShape'
import { WAVE_HEADROOM, type WavePlace, waveEdge, wavePlaces } from './waveGeometry'

const { brand, blues, pinks, cream, neutrals } = primitive

/** The band as it was drawn. */
const DRAWN = { width: 402, height: 116 }

/** The part of the drawing's time in which the arc ripples, and a moment at which it rests. */
const RIPPLING = { start: 14.5167, end: 15.5333, loop: true, speed: 0.65, ripples: true }
const RESTING = { start: 18.5833, end: 18.5833, loop: false, speed: 1, ripples: false }

const RIPPLE_CHANGE = { duration: 320, easing: Easing.out(Easing.cubic) }

type WaveLook = {
  start: number
  end: number
  loop: boolean
  speed: number
  ripples: boolean
  fill: string
  labelColor: string
  label?: TextKey
}

const LOOKS = {
  fillBlanks: { ...RIPPLING, fill: blues[100], labelColor: brand.blue, label: 'new.lesson.fillInTheBlanks' },
  listening: { ...RIPPLING, fill: blues[100], labelColor: brand.blue, label: 'new.conversation.listening' },
  checking: { ...RIPPLING, fill: blues[100], labelColor: brand.blue, label: 'new.conversation.checking' },
  success: { ...RIPPLING, fill: pinks[100], labelColor: brand.pink, label: 'new.lesson.success' },
  retry: { ...RIPPLING, fill: pinks[100], labelColor: brand.pink, label: 'new.lesson.tryAgain' },
  complete: { ...RESTING, fill: cream[100], labelColor: brand.blue, label: 'new.lesson.complete.title' },
  neutral: { ...RESTING, fill: neutrals['white-100'], labelColor: brand.blue },
} satisfies Record<string, WaveLook>

export type FooterWaveState = keyof typeof LOOKS

export type FooterWaveProps = {
  width?: number
  /** Of the band; the ripple rises above it. */
  height?: number
  state?: FooterWaveState
  /** In place of the state's own label; empty for none. */
  text?: string
  autoPlay?: boolean
  loop?: boolean
  speed?: number
  amplitude?: number
  /** Pixels added to the edge; negative raises it. */
  verticalOffset?: number
  fillColor?: string
  labelColor?: string
  /** Drives the drawing's time from outside, 0 to 1. */
  progress?: SharedValue<number>
  /** The learner's voice, 0 to 1: the louder, the faster and higher. */
  liveIntensity?: SharedValue<number>
  pointerEvents?: ViewStyle['pointerEvents']
  waveEnabled?: boolean
  style?: StyleProp<ViewStyle>
}

/** The arc at the bottom of a conversation, with its label; it ripples while the app listens. */
export function BrimoFooterWave({
  width = DRAWN.width,
  height: givenHeight,
  state = 'listening',
  pointerEvents = 'none',
  ...props
}: FooterWaveProps) {
  const { t } = useLocalization()
  const look: WaveLook = LOOKS[state]
  const height = givenHeight ?? (width * DRAWN.height) / DRAWN.width
  const places = wavePlaces(width)
  const edge = useWaveEdge(places, width, look, props)
  const text = props.text ?? (look.label ? t(look.label) : '')
  return (
    <View pointerEvents={pointerEvents} style={[{ width, height, overflow: 'visible' }, props.style]}>
      <View style={{ position: 'absolute', left: 0, bottom: 0 }}>
        <WaveShape
          places={places}
          edge={edge}
          width={width}
          height={height + WAVE_HEADROOM}
          color={props.fillColor ?? look.fill}
        />
      </View>
      {text !== '' && (
        <View style={{ position: 'absolute', left: 0, right: 0, bottom: Math.max(22, height * 0.26) }}>
          <AppText
            variant="bodyLabelM"
            numberOfLines={1}
            style={{ textAlign: 'center', color: props.labelColor ?? look.labelColor }}
          >
            {text}
          </AppText>
        </View>
      )}
    </View>
  )
}

function useWaveEdge(places: WavePlace[], width: number, look: WaveLook, props: FooterWaveProps) {
  const { progress, liveIntensity, verticalOffset = 0 } = props
  const waveEnabled = props.waveEnabled ?? look.ripples
  const gain = (Math.max(0, props.amplitude ?? 1) * width) / WAVE_SOURCE_WIDTH
  const ripple = useSwitchProgress(waveEnabled, RIPPLE_CHANGE)
  const ownTimeline = useTimeline(look, waveEnabled, props)
  const phase = useRipplePhase(waveEnabled, liveIntensity)

  return useDerivedValue(() =>
    waveEdge(places, {
      time: look.start + (progress ?? ownTimeline).get() * (look.end - look.start),
      phase: phase.get(),
      intensity: clamped(liveIntensity),
      ripple: ripple.get(),
      gain,
      verticalOffset,
    }),
  )
}

/** The drawing's own time, 0 to 1. It doesn't start again when only the look changes, and rests with the ripple. */
function useTimeline(look: WaveLook, rippling: boolean, { autoPlay = true, progress, ...props }: FooterWaveProps) {
  const timeline = useSharedValue(0)
  const loop = props.loop ?? look.loop
  const speed = Math.max(0.01, props.speed ?? look.speed)
  const span = look.end - look.start
  const plays = autoPlay && !progress && rippling

  useEffect(() => {
    if (!plays) return
    timeline.set(0)
    const run = withTiming(1, { duration: Math.max(1, (span * 1000) / speed), easing: Easing.linear })
    timeline.set(loop ? withRepeat(run, -1) : run)
    return () => cancelAnimation(timeline)
  }, [timeline, plays, loop, speed, span])

  return timeline
}

/** Rings leave the middle half a time a second in silence, four times at the loudest. A still arc costs nothing. */
function useRipplePhase(rippling: boolean, liveIntensity?: SharedValue<number>) {
  const phase = useSharedValue(0)
  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    const seconds = Math.min(0.1, (timeSincePreviousFrame ?? 1000 / 60) / 1000)
    const turnsPerSecond = 0.5 * (1 + 7 * clamped(liveIntensity))
    phase.set((phase.get() + seconds * turnsPerSecond * 2 * Math.PI) % (2 * Math.PI))
  }, false)
  useEffect(() => {
    frames.setActive(rippling)
  }, [frames, rippling])
  return phase
}

function clamped(value: SharedValue<number> | undefined) {
  'worklet'
  return Math.max(0, Math.min(1, value?.get() ?? 0))
}

import type { LocalAudioTrack } from 'livekit-client'
import { useEffect } from 'react'
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated'
import { clamp01 } from '@/design/motion/progress'
import { watchVolume } from '@/platform/sound/trackProcessors'
import { useTranscriptMorphStore } from '../transcript/useTranscriptMorph'

const MIN_INTERVAL_MS = 1000 / 30
const SMOOTHING = { duration: 120, easing: Easing.out(Easing.cubic) }

type Props = {
  track: LocalAudioTrack | undefined
  /** Set to the volume of the learner's voice, from 0 to 1. */
  intensity: SharedValue<number>
}

/**
 * Measures the learner's voice for the footer's wave. Renders nothing, and pauses while the transcript opens or
 * closes.
 */
export function ConversationWaveIntensityProbe({ track, intensity }: Props) {
  const transcriptMoves = useTranscriptMorphStore(({ phase }) => phase === 'opening' || phase === 'closing')

  useEffect(() => {
    if (!track || transcriptMoves) return
    let acceptedAt = Number.NEGATIVE_INFINITY
    return watchVolume(track, (volume) => {
      const now = Date.now()
      if (now - acceptedAt < MIN_INTERVAL_MS) return
      acceptedAt = now
      intensity.set(withTiming(clamp01(volume), SMOOTHING))
    })
  }, [track, transcriptMoves, intensity])

  return null
}

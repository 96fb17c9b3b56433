import ash from '@assets/audio/voice_preview/ash.wav'
import coral from '@assets/audio/voice_preview/coral.wav'
import sage from '@assets/audio/voice_preview/sage.wav'
import verse from '@assets/audio/voice_preview/verse.wav'
import type { Voice } from './constants'

/** A short recording of each tutor voice. */
export const VOICE_PREVIEW_AUDIO: Record<Voice, number> = { sage, verse, coral, ash }

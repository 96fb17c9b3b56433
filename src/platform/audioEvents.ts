import { EventEmitter } from 'expo'

/** What the player, the recorder and the audio session report, on phones and in the browser alike. */
export const audioEvents = new EventEmitter<{
  /** The clip played to its end or was stopped. */
  onAudioPlaybackFinished: (event: { id: string }) => void
  onPlaybackStatusChange: (event: { playing: boolean }) => void
  /** The spectrum of the clip that plays, lowest frequency first. */
  onSpectrum: (event: { magnitudes: number[]; maxFrequency: number }) => void
  /** A chunk of the learner's speech: 16-bit PCM as base64, with its loudness from 0 to 1. */
  onAudioData: (event: { data: string; volume: number }) => void
  /** A call or another app takes the sound, or gives it back. */
  onAudioInterruption: (event: { type: 'began' | 'ended'; shouldResume: boolean }) => void
}>()

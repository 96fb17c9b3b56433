import { EventEmitter } from 'expo'

/** The events of the player, the recorder and the audio session. */
export const audioEvents = new EventEmitter<{
  /** The clip has ended or was stopped. */
  onAudioPlaybackFinished: (event: { id: string }) => void
  onPlaybackStatusChange: (event: { playing: boolean }) => void
  /** The spectrum of the clip that is playing, lowest frequency first. */
  onSpectrum: (event: { magnitudes: number[]; maxFrequency: number }) => void
  /** A chunk of the learner's speech: 16-bit PCM as base64. `volume` is from 0 to 1. */
  onAudioData: (event: { data: string; volume: number }) => void
  /** A call or another app has interrupted the app's sound ("began"), or has given it back ("ended"). */
  onAudioInterruption: (event: { type: 'began' | 'ended'; shouldResume: boolean }) => void
}>()

import { captureWarning } from '@/core/report'
import { audioEvents } from '@/platform/audioEvents'
import * as player from '@/platform/audioPlayer'
import * as recorder from '@/platform/audioRecording'
import { computeVisualizerMagnitudes } from './visualizerMagnitudes'

// Playing never fails for its callers. A clip that cannot be played ends at once: whoever waits
// for its finished event goes on.

/** Plays the speech endpoint's audio as it comes. */
export function playStandaloneAudio(id: string, audio: string) {
  void playClip('playStandaloneAudio', id, () => player.playAudio(id, audio))
}

/** Plays what the voice room recorded of the learner. */
export function playWebRTCRecordedAudio(id: string, audio: string) {
  void playClip('playWebRTCRecordedAudio', id, () => player.playSpeech(id, audio))
}

export function playWavFromFile(id: string, path: string) {
  void playClip('playWavFromFile', id, () => player.playFile(id, path))
}

export function playSoundEffect(path: string) {
  void reported('playSoundEffect', () => player.playEffect(path))
}

let interruptions = 0

/** Stops the clip that plays, whose finished event follows, and speech that is still loading. */
export function interruptPlayback() {
  interruptions++
  void reported('interruptPlayback', player.stopPlayback)
}

/** Answers whether playback has been interrupted since. */
export function followInterruptions() {
  const before = interruptions
  return () => interruptions !== before
}

export const startRecording = recorder.startRecording

export function pauseRecording() {
  void reported('pauseRecording', recorder.pauseRecording)
}

export function addAudioPlaybackFinishedListener(listener: (event: { id: string }) => void) {
  return audioEvents.addListener('onAudioPlaybackFinished', listener)
}

export function addPlaybackStatusChangeListener(listener: (event: { playing: boolean }) => void) {
  return audioEvents.addListener('onPlaybackStatusChange', listener)
}

/** Four bands of the clip that plays; loud speech sums to about 700 in each. */
export function addPlaybackFrequencyDataListener(listener: (event: { bands: number[] }) => void) {
  return audioEvents.addListener('onSpectrum', ({ magnitudes, maxFrequency }) => {
    const bands = computeVisualizerMagnitudes(magnitudes, magnitudes.length, maxFrequency)
    listener({ bands: bands.map((band) => band * PLAYER_SCALE) })
  })
}

export function addRecordingListener(listener: (event: { data: string; volume: number }) => void) {
  return audioEvents.addListener('onAudioData', listener)
}

/** The player's bars are drawn up to 700, the voice room's up to 220. */
const PLAYER_SCALE = 700 / 220

async function playClip(operation: string, id: string, play: () => Promise<void>) {
  const started = await reported(operation, play)
  if (!started) audioEvents.emit('onAudioPlaybackFinished', { id })
}

async function reported(operation: string, call: () => Promise<void> | void) {
  try {
    await call()
    return true
  } catch (error) {
    captureWarning(`[audio-player] ${operation} failed`, error)
    return false
  }
}

import { captureWarning } from '@/core/report'
import { audioEvents } from '@/platform/sound/audioEvents'
import * as player from '@/platform/sound/audioPlayer'
import * as recorder from '@/platform/sound/audioRecording'
import { computeVisualizerMagnitudes } from '../tutor/visualizerMagnitudes'

// The functions that play sounds never throw. If a clip cannot be played, its finished event is sent immediately,
// because callers wait for it.

/** Plays audio from the speech endpoint. */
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
  void runAndReport('playSoundEffect', () => player.playEffect(path))
}

/** Stops the clip that is playing, and cancels the one that is loading. The clip's finished event is sent. */
export function interruptPlayback() {
  cancelClipLoading()
  void runAndReport('interruptPlayback', player.stopPlayback)
}

let cancelLoading = () => {}

/** Cancels the clip that is loading. A clip that is already playing continues. */
export const cancelClipLoading = () => cancelLoading()

/**
 * Stops the other clips, and loads the next one. Resolves to undefined as soon as it is cancelled, because it must not
 * play after a newer clip, or during the tutor's answer.
 */
export function loadClip<Clip>(load: () => Promise<Clip>) {
  interruptPlayback()
  const cancelled = new Promise<undefined>((resolve) => {
    cancelLoading = () => resolve(undefined)
  })
  return Promise.race([load(), cancelled])
}

export const startRecording = recorder.startRecording

export function pauseRecording() {
  void runAndReport('pauseRecording', recorder.pauseRecording)
}

export function addAudioPlaybackFinishedListener(listener: (event: { id: string }) => void) {
  return audioEvents.addListener('onAudioPlaybackFinished', listener)
}

export function addPlaybackStatusChangeListener(listener: (event: { playing: boolean }) => void) {
  return audioEvents.addListener('onPlaybackStatusChange', listener)
}

/** Reports the four frequency bands of the clip that is playing. Loud speech reaches about 700 in each. */
export function addPlaybackFrequencyDataListener(listener: (event: { bands: number[] }) => void) {
  return audioEvents.addListener('onSpectrum', ({ magnitudes, maxFrequency }) => {
    const bands = computeVisualizerMagnitudes(magnitudes, magnitudes.length, maxFrequency)
    listener({ bands: bands.map((band) => band * PLAYER_SCALE) })
  })
}

export function addRecordingListener(listener: (event: { data: string; volume: number }) => void) {
  return audioEvents.addListener('onAudioData', listener)
}

/** Loud speech reaches about 700 in the bands of a clip, but 220 in those of a voice room. */
const PLAYER_SCALE = 700 / 220

async function playClip(operation: string, id: string, play: () => Promise<void>) {
  cancelClipLoading()
  const started = await runAndReport(operation, play)
  if (!started) audioEvents.emit('onAudioPlaybackFinished', { id })
}

async function runAndReport(operation: string, call: () => Promise<void> | void) {
  try {
    await call()
    return true
  } catch (error) {
    captureWarning(`[audio-player] ${operation} failed`, error)
    return false
  }
}

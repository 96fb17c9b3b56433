import { type AudioPlayer, createAudioPlayer } from 'expo-audio'
import { File, Paths } from 'expo-file-system'
import { AppState } from 'react-native'
import { bytesFromBase64 } from '../runtime/base64'
import { audioEvents } from './audioEvents'
import { spectrumOf, VOICE_SPECTRUM } from './spectrum'
import { getSpeechSampleRate } from './trackProcessors'
import { wavOf } from './wav'

/** The clip that is playing. A new clip replaces it. */
let currentClip: { id: string; player: AudioPlayer; file?: File } | undefined

/** Does nothing, because each clip creates its own player. */
export async function initializePlayer() {}

/** Plays a whole sound file, encoded as base64. */
export async function playAudio(id: string, audio: string) {
  playBytes(id, bytesFromBase64(audio))
}

/** Plays samples that `watchAudio` has collected. */
export async function playSpeech(id: string, audio: string) {
  playBytes(id, wavOf(bytesFromBase64(audio), getSpeechSampleRate()))
}

export async function playFile(id: string, address: string) {
  playClip(id, address)
}

/** Plays a short sound without stopping the current clip. Sends no events. */
export async function playEffect(address: string) {
  const player = createAudioPlayer(address)
  player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
    if (didJustFinish) removePlayer(player)
  })
  player.play()
}

export function stopPlayback() {
  const stopped = currentClip
  if (!stopped) return
  currentClip = undefined
  stopped.player.pause()
  removePlayer(stopped.player)
  stopped.file?.delete()
  audioEvents.emit('onPlaybackStatusChange', { playing: false })
  audioEvents.emit('onAudioPlaybackFinished', { id: stopped.id })
}

/** Frees the player at once. `remove` alone does not do that, and Android allows only some dozens of players. */
function removePlayer(player: AudioPlayer) {
  player.remove()
  player.release()
}

function playBytes(id: string, bytes: Uint8Array) {
  const file = new File(Paths.cache, `clip-${id}.wav`)
  file.write(bytes)
  playClip(id, file.uri, file)
}

function playClip(id: string, address: string, file?: File) {
  stopPlayback()
  if (AppState.currentState === 'background') {
    file?.delete()
    // In the background a player neither plays nor sends events, and callers wait for the end of the clip.
    throw new Error('The app is in the background')
  }
  const player = createAudioPlayer(address)
  currentClip = { id, player, file }
  let hasPlayed = false
  player.addListener('playbackStatusUpdate', ({ playing, isBuffering, didJustFinish, error }) => {
    hasPlayed ||= playing
    // A call, unplugged headphones or leaving the app only pause the clip. Callers wait for its end, so treat a pause
    // as the end.
    const isPaused = hasPlayed && !playing && !isBuffering
    const isOver = didJustFinish || error || isPaused
    if (isOver && currentClip?.player === player) stopPlayback()
  })
  player.play()
  audioEvents.emit('onPlaybackStatusChange', { playing: true })
  try {
    reportSpectrum(player)
  } catch (error) {
    console.warn('[audio] This phone does not let the app analyse what it plays', error)
  }
}

/** Samples per second of the sound that phones play. */
const SAMPLE_RATE = 44100

function reportSpectrum(player: AudioPlayer) {
  let reportedAt = 0
  player.setAudioSamplingEnabled(true)
  player.addListener('audioSampleUpdate', ({ channels: [channel] }) => {
    const now = Date.now()
    if (!channel || now - reportedAt < VOICE_SPECTRUM.updateInterval) return
    reportedAt = now
    const { maxFrequency } = VOICE_SPECTRUM
    audioEvents.emit('onSpectrum', { magnitudes: spectrumOf(channel.frames, SAMPLE_RATE), maxFrequency })
  })
}

/*
 * Plays one clip at a time through the page's audio context and reports it with `audioEvents`. The
 * clip functions hand `playClip` a way to get an `AudioBuffer`; it claims `currentClip`, loads,
 * then starts the source. Replacement, a stop and the natural end all go through `stopPlayback`,
 * which sends the final events. Effects bypass this state.
 */
import { bytesFromBase64 } from '../runtime/base64'
import { audioEvents } from './audioEvents'
import { VOICE_SPECTRUM } from './spectrum'
import { speechSampleRate } from './speechCapture'
import { getAudioContext, watchSpectrumOf } from './webAudio'

/** The clip that is playing or loading. A new clip replaces it. */
let currentClip: { id: string; stop?: () => void } | undefined

/** Does nothing, because the first clip creates the audio context. */
export async function initializePlayer() {}

/** Plays a whole sound file, encoded as base64. */
export function playAudio(id: string, audio: string) {
  return playClip(id, () => decode(bytesFromBase64(audio).buffer))
}

/** Plays samples that `watchSpeech` has collected. */
export function playSpeech(id: string, audio: string) {
  return playClip(id, async () => {
    const samples = new Int16Array(bytesFromBase64(audio).buffer)
    const buffer = new AudioBuffer({ length: samples.length, sampleRate: speechSampleRate() })
    // Scales 16-bit integers to the range from -1 to just below 1: -32768 becomes -1, and 16384
    // becomes 0.5.
    buffer.copyToChannel(
      Float32Array.from(samples, (sample) => sample / 32768),
      0,
    )
    return buffer
  })
}

export function playFile(id: string, address: string) {
  return playClip(id, () => fetchSound(address))
}

/** Plays a short sound without stopping the current clip. Sends no events. */
export async function playEffect(address: string) {
  startSource(await fetchSound(address))
}

export function stopPlayback() {
  const stopped = currentClip
  if (!stopped) return
  currentClip = undefined
  // A clip that is still loading has no `stop` yet. Clearing `currentClip` is enough, because
  // `playClip` compares it after loading.
  stopped.stop?.()
  audioEvents.emit('onPlaybackStatusChange', { playing: false })
  audioEvents.emit('onAudioPlaybackFinished', { id: stopped.id })
}

async function playClip(id: string, read: () => Promise<AudioBuffer>) {
  stopPlayback()
  const clip: NonNullable<typeof currentClip> = { id }
  currentClip = clip
  try {
    const buffer = await read()
    if (currentClip !== clip) return

    const source = startSource(buffer)
    const stopSpectrum = watchSpectrumOf(source, VOICE_SPECTRUM, (magnitudes) => {
      audioEvents.emit('onSpectrum', { magnitudes, maxFrequency: VOICE_SPECTRUM.maxFrequency })
    })
    clip.stop = () => {
      // `onended` also fires after `stop()`, but later. Left in place, it would call
      // `stopPlayback` on the clip that has replaced this one.
      source.onended = null
      source.stop()
      stopSpectrum()
    }
    source.onended = stopPlayback
    audioEvents.emit('onPlaybackStatusChange', { playing: true })
  } catch (error) {
    // A newer clip may have taken over during loading, and must stay. No finished event is sent
    // here; the caller gets the error instead.
    if (currentClip === clip) currentClip = undefined
    throw error
  }
}

function startSource(buffer: AudioBuffer) {
  const context = getAudioContext()
  const source = new AudioBufferSourceNode(context, { buffer })
  source.connect(context.destination)
  source.start()
  return source
}

async function fetchSound(address: string) {
  const response = await fetch(address)
  // `fetch` also resolves for answers such as 404.
  if (!response.ok) throw new Error(`Sound not found (${response.status})`)
  return decode(await response.arrayBuffer())
}

function decode(file: ArrayBuffer) {
  return getAudioContext().decodeAudioData(file)
}

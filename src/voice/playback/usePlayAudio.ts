/*
 * Fetches speech for a text, plays it, and tracks the progress as a status for the component.
 * Loading goes through `loadClip`, which all components share, so a newer clip cancels an older
 * one. Playing ends with the finished event of the clip's own id, which is also sent when the clip
 * fails.
 */
import { randomUUID } from 'expo-crypto'
import { useRef, useState } from 'react'
import { fetchTTS } from '@/core/api/language'
import type { Voice } from '@/core/constants'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { addAudioPlaybackFinishedListener, loadClip, playStandaloneAudio } from './audioPlayback'

export const PlayingStatus = { DEFAULT: 'default', LOADING: 'loading', PLAYING: 'playing' } as const
export type PlayingStatus = (typeof PlayingStatus)[keyof typeof PlayingStatus]

/** Maps texts to their spoken audio. */
export type SpeechCache = Map<string, string>

/**
 * Reads texts aloud. `playTTS` stops other sounds, but does nothing while this component reads another text.
 * `interruptPlayback` stops the reading.
 */
export function usePlayAudio() {
  const { nativeLanguage } = useLocalization()
  const [status, setStatus] = useState<PlayingStatus>(PlayingStatus.DEFAULT)
  // A ref changes at once, whereas `status` changes only with the next render, too late to stop a
  // second call.
  const busy = useRef(false)

  async function playTTS(text: string, language: string, voice: Voice, cache?: SpeechCache) {
    if (busy.current) return
    busy.current = true
    setStatus(PlayingStatus.LOADING)
    try {
      const audio = await loadClip(() => loadSpeech({ text, language, nativeLanguage, voice }, cache))
      // Undefined means that the loading was cancelled, so the status goes straight back to
      // default.
      if (audio !== undefined) {
        setStatus(PlayingStatus.PLAYING)
        await playToEnd(audio)
      }
    } catch (error) {
      captureWarning('[playTTS] Failed to fetch TTS audio', error)
    }
    busy.current = false
    setStatus(PlayingStatus.DEFAULT)
  }

  return { playTTS, status }
}

async function loadSpeech(request: Parameters<typeof fetchTTS>[0], cache?: SpeechCache) {
  const audio = cache?.get(request.text) ?? (await fetchTTS(request))
  // A cancelled request still gets here when its audio arrives, so the next reading needs no
  // fetch.
  cache?.set(request.text, audio)
  return audio
}

function playToEnd(audio: string) {
  const id = randomUUID()
  return new Promise<void>((resolve) => {
    // Listens before playing, and compares ids because the finished events of other clips arrive
    // here too.
    const subscription = addAudioPlaybackFinishedListener((finished) => {
      if (finished.id !== id) return
      subscription.remove()
      resolve()
    })
    playStandaloneAudio(id, audio)
  })
}

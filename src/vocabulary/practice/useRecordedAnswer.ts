/*
 * Plays a recording on demand and gives each playback a fresh id, by which it recognizes the event
 * that ends it.
 */
import { randomUUID } from 'expo-crypto'
import { useEffect, useRef, useState } from 'react'
import { captureWarning } from '@/core/report'
import {
  addAudioPlaybackFinishedListener,
  interruptPlayback,
  playWebRTCRecordedAudio,
} from '@/voice/playback/audioPlayback'
import { PlayingStatus } from '@/voice/playback/usePlayAudio'

/** Plays the learner's latest answer, which the voice room has recorded. */
export function useRecordedAnswer(getAnswer: () => string) {
  const [isPlaying, setPlaying] = useState(false)
  const playingId = useRef<string>(undefined)
  useEffect(() => {
    const subscription = addAudioPlaybackFinishedListener(({ id }) => {
      // An event with another id belongs to a different playback and must not reset this button.
      if (id !== playingId.current) return
      playingId.current = undefined
      setPlaying(false)
    })
    return () => {
      subscription.remove()
      // The id is set only until its finished event arrives, so unmounting an idle button doesn't
      // interrupt other sounds.
      if (playingId.current) interruptPlayback()
    }
  }, [])

  function toggle() {
    // `isPlaying` stays true here until the finished event arrives.
    if (isPlaying) return interruptPlayback()
    const answer = getAnswer()
    if (!answer) return captureWarning('[UserPlaybackButton] empty audio buffer at tap — nothing to play')
    playingId.current = randomUUID()
    setPlaying(true)
    playWebRTCRecordedAudio(playingId.current, answer)
  }
  return { status: isPlaying ? PlayingStatus.PLAYING : PlayingStatus.DEFAULT, toggle }
}

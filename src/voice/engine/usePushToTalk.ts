import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { triggerHaptic } from '@/platform/touch/haptics'
import { cancelClipLoading } from '../playback/audioPlayback'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'
import type { ConversationStatus } from '../turns/conversationPhase'
import { useBrimoCoreStore } from '../tutor/useBrimoCoreStore'

const MIN_HOLD_MS = 400

type PushToTalkOptions = {
  livekit: VoiceRoomClient
  status: ConversationStatus
  promptPlaying: boolean
  enabled: boolean
  endTurn: () => void
}

/** Opens the microphone while the learner holds the button. Discards what was said if the press was too short. */
export function usePushToTalk({
  livekit: { sendData, setMicEnabled },
  status,
  promptPlaying,
  enabled,
  endTurn,
}: PushToTalkOptions) {
  const [active, setActive] = useState(false)
  const pressedAt = useRef<number | undefined>(undefined)
  const allowed = enabled && status === 'LISTENING' && !promptPlaying

  function reset() {
    pressedAt.current = undefined
    setActive(false)
  }

  async function handleStart() {
    if (!allowed || pressedAt.current !== undefined) return
    useBrimoCoreStore.getState().setPaused(false)
    cancelClipLoading() // playing it would close the microphone
    pressedAt.current = Date.now()
    setActive(true)
    triggerHaptic('light')
    sendData('clear_input_audio')
    await setMicEnabled(true)
    // The learner released the button while the microphone was opening.
    if (pressedAt.current === undefined) await setMicEnabled(false)
  }

  async function handleEnd() {
    if (pressedAt.current === undefined) return
    const heldMs = Date.now() - pressedAt.current
    reset()
    triggerHaptic('light')
    await setMicEnabled(false)
    if (heldMs >= MIN_HOLD_MS) endTurn()
    else sendData('clear_input_audio')
  }

  // If the learner may no longer speak during a press, discard what was said. This happens when the tutor starts, a
  // prompt plays or the preference changes.
  const discardSpeech = useEffectEvent(() => {
    if (pressedAt.current === undefined) return
    reset()
    void setMicEnabled(false)
    sendData('clear_input_audio')
  })
  useEffect(() => {
    if (!allowed) discardSpeech()
  }, [allowed])

  return { active, handleStart, handleEnd }
}

import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { useEffect } from 'react'
import { AppState } from 'react-native'
import { measureTalk } from '../measureTalk'
import { addPlaybackStatusChangeListener, interruptPlayback } from '../playback/audioPlayback'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'
import type { ConversationState } from '../turns/conversationPhase'
import type { ConversationStore } from '../turns/conversationStore'
import { BRIMO_SPEAKING_READY_EVENT, subscribeBrimoCoreEvent } from '../tutor/useBrimoCoreStore'
import type { TurnStore } from './turnStore'

type Phase = ConversationState['phase']

const KEEP_AWAKE_TAG = 'brimo-conversation'
const REPORT_INTERVAL_MS = 15_000

export function useKeepAwake(active: boolean) {
  useEffect(() => {
    if (!active) return
    const ignore = () => {} // a browser may refuse to keep the screen on, but the talk works without it
    activateKeepAwakeAsync(KEEP_AWAKE_TAG).catch(ignore)
    return () => {
      deactivateKeepAwake(KEEP_AWAKE_TAG).catch(ignore)
    }
  }, [active])
}

/** Regularly sends the length of the conversation to the agent. */
export function useDurationReports({ connectionState, sendData }: VoiceRoomClient, isActive: boolean) {
  const canReport = isActive && connectionState === 'connected'
  useEffect(() => {
    if (!canReport) return
    const report = () => sendData('duration_update', { duration: measureTalk().duration })
    report()
    const reports = setInterval(report, REPORT_INTERVAL_MS)
    return () => clearInterval(reports)
  }, [canReport, sendData])
}

/**
 * Sets `promptPlaying` while the app plays a sound, so that the microphone does not pick it up as the learner's
 * speech.
 */
export function usePromptPlaying(turnStore: TurnStore) {
  useEffect(() => {
    const subscription = addPlaybackStatusChangeListener(({ playing }) =>
      turnStore.setState({ promptPlaying: playing }),
    )
    return () => subscription.remove()
  }, [turnStore])
}

/** Stops the app's own clips when the learner's turn ends, so that the tutor can be heard. */
export function useClipsEndWithTurn(phase: Phase) {
  useEffect(() => {
    if (phase === 'processing' || phase === 'aiResponding') interruptPlayback()
  }, [phase])
}

/**
 * After a pause, sends `resume` to the agent when the character is ready, unless the answer has ended by then.
 */
export function useResumeWhenReady(
  phase: Phase,
  isAwaitingCharacter: boolean,
  turnStore: TurnStore,
  livekit: VoiceRoomClient,
) {
  const { sendData } = livekit
  useEffect(() => {
    if (!isAwaitingCharacter) return
    const stopWaiting = () => turnStore.setState({ awaitingResumeSpeaking: false })
    if (phase !== 'aiResponding') return stopWaiting()
    return subscribeBrimoCoreEvent((event) => {
      // The character may report this twice before the listener is removed.
      if (event !== BRIMO_SPEAKING_READY_EVENT || !turnStore.getState().awaitingResumeSpeaking) return
      sendData('resume')
      stopWaiting()
    })
  }, [phase, isAwaitingCharacter, turnStore, sendData])
}

/** Mutes the tutor and the learner while the conversation is parked. */
export function useParkedSilence(isParked: boolean, store: ConversationStore, livekit: VoiceRoomClient) {
  const { agentAudioTrack, isInterrupted, muteAgentAudio, setMicEnabled } = livekit
  // Runs again for each new track and after each phone call, because the tutor would be audible again.
  useEffect(() => {
    if (!isParked) return
    muteAgentAudio(true)
    void setMicEnabled(false)
    // `VoiceRoom` unmutes the tutor when the app becomes active again.
    const appState = AppState.addEventListener('change', () => muteAgentAudio(true))
    return () => {
      appState.remove()
      // Keep an ended conversation muted, because its room stays open for some seconds.
      if (store.getState().phase !== 'idle') muteAgentAudio(false)
    }
  }, [isParked, agentAudioTrack, isInterrupted, muteAgentAudio, setMicEnabled, store])
}

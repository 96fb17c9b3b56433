import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import { useEffect } from 'react'
import { AppState } from 'react-native'
import { addPlaybackStatusChangeListener } from '../audioPlayback'
import type { ConversationState } from '../conversationPhase'
import type { ConversationStore } from '../conversationStore'
import { BRIMO_SPEAKING_READY_EVENT, speak, subscribeBrimoCoreEvent } from '../useBrimoCoreStore'
import type { VoiceRoomClient } from '../VoiceRoomClient'
import type { TurnStore } from './turnStore'

type Phase = ConversationState['phase']

const KEEP_AWAKE_TAG = 'brimo-conversation'

export function useKeepAwake(active: boolean) {
  useEffect(() => {
    if (!active) return
    const ignore = () => {} // a browser may refuse; the talk goes on
    activateKeepAwakeAsync(KEEP_AWAKE_TAG).catch(ignore)
    return () => {
      deactivateKeepAwake(KEEP_AWAKE_TAG).catch(ignore)
    }
  }, [active])
}

/** The tutor's audible voice ends its turn, and turns the character to speaking. */
export function useAgentSpeech(agentSpeaking: boolean, store: ConversationStore) {
  useEffect(() => {
    store.dispatch({ type: 'AGENT_SPEAKING', speaking: agentSpeaking })
    if (agentSpeaking && store.getState().phase === 'aiResponding') {
      speak()
    }
  }, [agentSpeaking, store])
}

/** What the app reads aloud must not reach the tutor as the learner's turn. */
export function useOwnSpeech(turn: TurnStore) {
  useEffect(() => {
    const subscription = addPlaybackStatusChangeListener(({ playing }) => turn.setState({ promptPlaying: playing }))
    return () => subscription.remove()
  }, [turn])
}

/** After a pause the agent goes on once the character is ready, unless the answer is over by then. */
export function useResume(phase: Phase, awaiting: boolean, turn: TurnStore, livekit: VoiceRoomClient) {
  const { sendData } = livekit
  useEffect(() => {
    if (!awaiting) return
    const stopWaiting = () => turn.setState({ awaitingResumeSpeaking: false })
    if (phase !== 'aiResponding') return stopWaiting()
    return subscribeBrimoCoreEvent((event) => {
      // The character may report twice before this has been told to stop listening.
      if (event !== BRIMO_SPEAKING_READY_EVENT || !turn.getState().awaitingResumeSpeaking) return
      sendData('resume')
      stopWaiting()
    })
  }, [phase, awaiting, turn, sendData])
}

/** A parked conversation is silent both ways. */
export function useParkedSilence(phase: Phase, store: ConversationStore, livekit: VoiceRoomClient) {
  const { muteAgentAudio, setMicEnabled } = livekit
  const parked = phase === 'parked'
  useEffect(() => {
    if (!parked) return
    muteAgentAudio(true)
    void setMicEnabled(false)
    // The room lets the tutor be heard again whenever the app returns.
    const appState = AppState.addEventListener('change', () => muteAgentAudio(true))
    return () => {
      appState.remove()
      // An ended conversation stays mute: its room is still joined.
      if (store.getState().phase !== 'idle') muteAgentAudio(false)
    }
  }, [parked, muteAgentAudio, setMicEnabled, store])
}

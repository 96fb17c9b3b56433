/*
 * Translates the conversation API into the inputs that the stage's engine props expect, and
 * derives how the end of the learner's turn is detected. Both functions are pure: they read the
 * current values and keep no state.
 */
import type { ConversationApi } from '@/voice/ConversationApi'
import type { EngineInputs } from './ChromeProps'

type Hidden = { disableSubtitles: boolean; disableSpeakPrompt: boolean }

/**
 * The two flags hide features without changing the API's state. With `disableSubtitles`,
 * `subtitlesOpen` is false even if the API has them open, but the open and close callbacks are
 * still passed on.
 */
export function engineInputs(api: ConversationApi, { disableSubtitles, disableSpeakPrompt }: Hidden): EngineInputs {
  return {
    status: api.status,
    promptText: disableSpeakPrompt ? undefined : api.speakPromptText,
    promptLanguage: api.promptLanguage,
    promptVoice: api.promptVoice,
    onPromptPlaybackChange: api.setPromptPlaying,
    awaitingResumeSpeaking: api.awaitingResumeSpeaking,
    pillMagnitudes: api.brimoMagnitudes,
    userWaveIntensity: api.userWaveIntensity,
    pushToTalkEnabled: api.pushToTalkEnabled,
    pushToTalkActive: api.pushToTalkActive,
    onPushToTalkStart: api.handlePushToTalkStart,
    onPushToTalkEnd: api.handlePushToTalkEnd,
    onInterruptTap: api.handleInterruptTap,
    onPauseResponse: api.pauseResponse,
    onCancelOngoingResponse: api.cancelOngoingResponse,
    subtitlesOpen: !disableSubtitles && api.subtitlesOpen,
    onOpenSubtitles: api.openSubtitles,
    onCloseSubtitles: api.closeSubtitles,
  }
}

type ListeningState = Pick<ConversationApi, 'pushToTalkActive' | 'autoListeningActive' | 'serverTurnDetectionEnabled'>

/** Who notices that the learner has finished: this device ("auto-listen") or the agent ("mic-only"). */
export function resolveAutoListeningMode({
  pushToTalkActive,
  autoListeningActive,
  serverTurnDetectionEnabled,
}: ListeningState) {
  // Push-to-talk comes first: while it is active the result is 'off', even if
  // `autoListeningActive` is true.
  if (pushToTalkActive || !autoListeningActive) return 'off'
  return serverTurnDetectionEnabled ? 'mic-only' : 'auto-listen'
}

import type { ConversationApi } from '@/voice/ConversationApi'
import type { EngineInputs } from './ChromeProps'

/** One list for all, so that hidden subtitles don't count as changed words. */
const EMPTY_SUBTITLE_WORDS: readonly string[] = []

type Hidden = { disableSubtitles: boolean; disableSpeakPrompt: boolean }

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
    subtitleWords: disableSubtitles ? EMPTY_SUBTITLE_WORDS : api.subtitleWords,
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
  if (pushToTalkActive || !autoListeningActive) return 'off'
  return serverTurnDetectionEnabled ? 'mic-only' : 'auto-listen'
}

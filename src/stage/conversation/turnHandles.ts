import type { StyleProp, ViewStyle } from 'react-native'
import type { useCompetingGestures } from 'react-native-gesture-handler'
import type { AnimatedStyle } from 'react-native-reanimated'
import type { Translate } from '@/core/texts/useLocalization'
import type { IconName } from '@/design/Icon'

export type StageGesture = Parameters<typeof useCompetingGestures>[number]

/** One label of the conversation's footer: what the learner can do there now. */
export type TurnHandle = {
  /** A new key plays the old handle's exit and the new one's entrance. */
  key: string
  label: string
  icon?: IconName
  gesture?: StageGesture
  /** For owners that fade the label themselves; it then has no entrance. */
  animatedStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  fastTransition?: boolean
  onPress?: () => void
}

export const CONNECTION_LABELS = {
  connecting: 'speak.connection.connecting',
  reconnecting: 'speak.connection.reconnecting',
  'connect-failed': 'speak.connection.failed',
} as const

export type ConnectionTrouble = keyof typeof CONNECTION_LABELS

/** While there is no connection nobody has the turn; one that has failed can be tried again. */
export const buildConnectionHandle = (t: Translate, trouble: ConnectionTrouble, retry: () => void): TurnHandle => ({
  key: trouble,
  label: t(CONNECTION_LABELS[trouble]),
  ...(trouble === 'connect-failed' && { onPress: retry }),
})

/** "hold": the learner may press to speak. "release": the learner is holding. */
export type PushToTalkState = 'hold' | 'release'

/** How long owners take to fade "Transcript" out while the conversation listens. */
export const LISTENING_FADE_MS = 220

type HandleOptions = {
  t: Translate
  /** Opens the transcript, and takes the push-to-talk hold while it is offered. */
  openGesture?: StageGesture
  fadeStyle?: TurnHandle['animatedStyle']
}

type Turn = PushToTalkState | 'listening'

/** The handles of a running conversation, by whose turn it is. "transcript": not the learner's. */
export function buildTurnHandles({ turn, ...options }: HandleOptions & { turn: Turn | 'transcript' }): TurnHandle[] {
  if (turn === 'transcript') return [buildTranscriptHandle(options)]
  return [
    // Stays beneath, so that it can fade back in place; the handle on top takes the touches.
    buildTranscriptHandle({ ...options, interactive: false }),
    {
      ...turnHandle(options.t, turn),
      gesture: options.openGesture,
      ...(turn !== 'release' && { icon: 'chevronUp' }),
    },
  ]
}

/** The handle of a conversation in which nothing has been said yet: there is no transcript to open. */
export const buildLobbyHandle = (t: Translate, turn: Turn | 'transcript', gesture?: StageGesture): TurnHandle => ({
  ...turnHandle(t, turn === 'transcript' ? 'listening' : turn),
  gesture,
})

const turnHandle = (t: Translate, turn: Turn): TurnHandle =>
  turn === 'listening'
    ? { key: 'conversation-listening', label: t('new.conversation.listening') }
    : { key: 'conversation-push-to-talk', label: pushToTalkLabel(t, turn), fastTransition: true }

export function buildTranscriptHandle({
  t,
  openGesture,
  fadeStyle,
  interactive = true,
}: HandleOptions & { interactive?: boolean }): TurnHandle {
  return {
    key: 'transcript',
    label: t('speak.transcript.title'),
    icon: 'chevronUp',
    animatedStyle: fadeStyle,
    ...(interactive && { gesture: openGesture }),
  }
}

export const pushToTalkState = (active: boolean): PushToTalkState => (active ? 'release' : 'hold')

export const pushToTalkLabel = (t: Translate, state: PushToTalkState) =>
  t(state === 'release' ? 'new.conversation.releaseToSend' : 'new.conversation.holdToSpeak')

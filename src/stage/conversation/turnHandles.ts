import type { StyleProp, ViewStyle } from 'react-native'
import type { useCompetingGestures } from 'react-native-gesture-handler'
import type { AnimatedStyle } from 'react-native-reanimated'
import type { Translate } from '@/core/texts/useLocalization'
import type { IconName } from '@/design/Icon'

export type StageGesture = Parameters<typeof useCompetingGestures>[number]

/** A label in the footer of a conversation, and what a gesture or press there does. */
export type TurnHandle = {
  /** When the key changes, the old label fades out and the new one fades in. */
  key: string
  label: string
  icon?: IconName
  gesture?: StageGesture
  /** For callers that fade the label themselves. It has no entering animation then. */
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

/** Returns the label for a connection that is missing. If connecting has failed, a press retries it. */
export const buildConnectionHandle = (t: Translate, trouble: ConnectionTrouble, retry: () => void): TurnHandle => ({
  key: trouble,
  label: t(CONNECTION_LABELS[trouble]),
  ...(trouble === 'connect-failed' && { onPress: retry }),
})

/** "hold": the learner can press to speak. "release": the learner is pressing. */
export type PushToTalkState = 'hold' | 'release'

/** How long the "Transcript" label takes to fade out when the learner's turn starts. */
export const LISTENING_FADE_MS = 220

type HandleOptions = {
  t: Translate
  /** Opens the transcript. During the learner's turn, it can also include push-to-talk. */
  openGesture?: StageGesture
  fadeStyle?: TurnHandle['animatedStyle']
}

type LearnerTurnLabel = PushToTalkState | 'listening'
type TurnLabel = LearnerTurnLabel | 'transcript'

/** Returns the labels during a conversation. */
export function buildTurnHandles({ label, ...options }: HandleOptions & { label: TurnLabel }): TurnHandle[] {
  if (label === 'transcript') return [buildTranscriptHandle(options)]
  return [
    // Keep this label mounted, so that it can fade in again. It ignores touches, because the other label is in front.
    buildTranscriptHandle({ ...options, interactive: false }),
    {
      ...turnHandle(options.t, label),
      gesture: options.openGesture,
      ...(label !== 'release' && { icon: 'chevronUp' }),
    },
  ]
}

/** Returns the label before the learner's first turn, when there is no transcript to open. */
export const buildLobbyHandle = (t: Translate, label: TurnLabel, gesture?: StageGesture): TurnHandle => ({
  ...turnHandle(t, label === 'transcript' ? 'listening' : label),
  gesture,
})

const turnHandle = (t: Translate, label: LearnerTurnLabel): TurnHandle =>
  label === 'listening'
    ? { key: 'conversation-listening', label: t('new.conversation.listening') }
    : { key: 'conversation-push-to-talk', label: pushToTalkLabel(t, label), fastTransition: true }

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

/*
 * Shows the results page of a finished chat. The route's `mode` selects a description of how to
 * load, render and share that type of results, and one generic loader works with either
 * description. The loader waits for both the results and the streak check, then hands the page to
 * a frame with the close, share and delete buttons. The route's `entryPoint` tells whether the
 * learner comes straight from the chat or from the history, which affects the streak check and the
 * button at the bottom.
 */
import { useLocalSearchParams } from 'expo-router'
import { type ComponentType, type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLessonResults, getRoleplayResults } from '@/core/api/conversations'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import type { ConversationEntry, LessonResults, RoleplayResults } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { BlueButton } from '../controls/BlueButton'
import { Ionicons } from '../controls/icons/Ionicons'
import type { SheetHandle } from '../controls/Sheet'
import { useBackOrHome } from '../controls/useBackOrHome'
import { useNewStreak } from '../conversation/completeConversation'
import { useNavigateCreateChat } from '../home/useNavigateCreateChat'
import { CloseResults, MissingResults } from '../results/MissingResults'
import { useResults } from '../results/useResults'
import { StreakCelebrationContainer } from '../streak/StreakCelebrationContainer'
import { ChatOptions } from './ChatOptions'
import { LessonResultsContent } from './LessonResultsContent'
import { RoleplayResultsContent } from './RoleplayResultsContent'
import { ShareLessonCard, ShareRoleplayCard } from './ShareCards'
import { ShareSheet } from './ShareSheet'

/**
 * Ties together what differs between lessons and roleplays. The type parameter makes sure that
 * `Content` and `Card` accept exactly what `read` returns.
 */
type ResultsType<Results> = {
  mode: ChatType
  read: (id: number) => Promise<Results>
  /**
   * The message that goes to `useResults` along with `read`, worded for each type so that failures
   * can be told apart.
   */
  failure: string
  Content: ComponentType<{ id: number; results: Results }>
  /** The picture that the learner can share. */
  Card: ComponentType<{ results: Results }>
}

/**
 * Exported because the page with the detailed scores loads the same roleplay results through it.
 */
export const ROLEPLAY_RESULTS: ResultsType<RoleplayResults> = {
  mode: CHAT_TYPES.ROLEPLAY,
  read: getRoleplayResults,
  failure: '[getRoleplayResults] Failed to get roleplay results',
  Content: RoleplayResultsContent,
  Card: ShareRoleplayCard,
}

/**
 * Needed in this file only, as the page with the detailed scores exists just for roleplays.
 */
const LESSON_RESULTS: ResultsType<LessonResults> = {
  mode: CHAT_TYPES.LESSON,
  read: getLessonResults,
  failure: '[getLessonResults] Failed to get lesson results',
  Content: LessonResultsContent,
  Card: ShareLessonCard,
}

/** The results of a lesson or roleplay, shown right after it or from the history. */
export function ChatResults() {
  // Route parameters arrive as strings, so an id such as "42" is turned into the number 42 before
  // it is used for the request.
  const { id, mode } = useLocalSearchParams<{ id: string; mode: string }>()
  if (mode === CHAT_TYPES.ROLEPLAY) return <ResultsLoader id={Number(id)} {...ROLEPLAY_RESULTS} />
  if (mode === CHAT_TYPES.LESSON) return <ResultsLoader id={Number(id)} {...LESSON_RESULTS} />
  // A missing or unknown mode renders nothing, and no request is sent.
  return null
}

/** Loads and shows the results. If the streak has grown, its celebration comes first, while the results are loading. */
function ResultsLoader<Results extends { transcript: ConversationEntry[] }>({
  id,
  Content,
  Card,
  ...source
}: ResultsType<Results> & { id: number }) {
  // `undefined` means that the streak is not settled yet and holds the results back, even if they
  // have loaded. `null` counts as settled. The container gets `null` in both cases, so it can't
  // tell them apart.
  const newStreak = useNewStreak(useLocalSearchParams<{ entryPoint: 'live' | 'history' }>().entryPoint)
  // `source` holds what is left of the description: `mode`, `read` and `failure`. Everything that
  // `useResults` returns besides the data describes the request and goes to `MissingResults`,
  // which stands in until the results can be shown.
  const { data: results, ...requestState } = useResults({ id, ...source })
  return (
    <StreakCelebrationContainer newStreak={newStreak ?? null}>
      {results && newStreak !== undefined ? (
        <ResultsFrame id={id} mode={source.mode} transcript={results.transcript} card={<Card results={results} />}>
          <Content id={id} results={results} />
        </ResultsFrame>
      ) : (
        <MissingResults {...requestState} />
      )}
    </StreakCelebrationContainer>
  )
}

type ResultsFrameProps = {
  id: number
  mode: ChatType
  transcript: ConversationEntry[]
  /**
   * Already rendered with its results, so the frame needs no knowledge of the type of results. The
   * same goes for `children`.
   */
  card: ReactNode
  children: ReactNode
}

function ResultsFrame({ id, mode, transcript, card, children }: ResultsFrameProps) {
  const { t } = useLocalization()
  // Only "live" brings up the continue button. From the history, the learner leaves with the close
  // button in the header.
  const { entryPoint } = useLocalSearchParams<{ entryPoint: string }>()
  // Also runs after the chat has been deleted, since its results page has nothing left to show.
  const goBack = useBackOrHome()
  const navigateCreateChat = useNavigateCreateChat(mode)
  const shareSheet = useRef<SheetHandle>(null)
  // Both values must come from the same call: `cardRef` is attached to the card at the end of the
  // frame, and `share`, called from the sheet, works on that card.
  const { cardRef, share } = useShareCard()
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <CloseResults />
        <View style={styles.actions}>
          <PressableFeedback aria-label={t('common.share')} hitSlop={8} onPress={() => shareSheet.current?.present()}>
            <Ionicons name="share-outline" size={25} />
          </PressableFeedback>
          <ChatOptions mode={mode} chatId={id} onDelete={goBack} />
        </View>
      </View>
      <View style={styles.body}>{children}</View>
      {entryPoint === 'live' && (
        <View style={styles.footer}>
          <BlueButton small onPress={() => navigateCreateChat({ replace: true })}>
            {t('common.continue')}
          </BlueButton>
        </View>
      )}
      <ShareSheet ref={shareSheet} transcript={transcript} onShareCard={share} />
      <ShareCardSource cardRef={cardRef}>{card}</ShareCardSource>
    </View>
  )
}

/**
 * The footer is centered once the window is wider than 640. In a window of 1000, 180 remain free
 * on each side.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginRight: 16,
    marginBottom: 8,
  },
  actions: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  body: { flex: 1 },
  footer: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16 },
})

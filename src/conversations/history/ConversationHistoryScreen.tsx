/*
 * Lists the learner's conversations in the active language, with rows that open a transcript. The
 * query's outcome selects one of four bodies: skeleton, list, failure or empty state. Each row
 * prepares its own title and time, so the list passes the records on unchanged. The skeleton
 * shares its styles with the real rows.
 */
import { FlashList } from '@shopify/flash-list'
import { skipToken } from '@tanstack/react-query'
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getAllConversations } from '@/core/api/conversations'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import type { UserConversationListItem } from '@/core/records/conversation'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Screen } from '@/design/layout/Screen'
import { useIsNarrowWindow } from '@/design/layout/useIsLowWindow'
import { Failure } from '@/design/loading/Failure'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, grid, radius, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { formatConversationTimestamp } from './conversationTimestamp'

/** All conversations in the language that the learner currently studies. */
export function ConversationHistoryScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  // Undefined while there is no active language. The query below then has nothing to fetch.
  const language = useUserActiveLanguage()?.language
  const { data: conversations, isPending, isError, tryAgain } = useConversationHistoryQuery(language)
  useScreenViewedEvent('conversation_history_viewed')
  // The order of the checks matters. Conversations that are already loaded stay on screen when a
  // later fetch fails, because the list is tested before the error. An empty array has length 0
  // and falls through, so it ends in the empty state unless there was an error.
  return (
    <Screen title={t('new.conversation.history.title')} onClose={router.back}>
      {isPending ? (
        <HistorySkeleton />
      ) : conversations?.length ? (
        <HistoryList conversations={conversations} />
      ) : isError ? (
        <Failure onRetry={tryAgain} />
      ) : (
        <NoConversations />
      )}
    </Screen>
  )
}

/**
 * Without a language, `skipToken` keeps the query from running. `staleTime` treats data as fresh
 * for 60_000 ms, one minute, but `refetchOnMount: 'always'` fetches again on mount even within
 * that minute, so that a conversation held since the last visit can appear.
 */
function useConversationHistoryQuery(language: string | undefined) {
  return useScreenQuery({
    queryKey: queryKeys.conversationHistory(language ?? ''),
    queryFn: language ? () => getAllConversations(language) : skipToken,
    staleTime: 60_000,
    refetchOnMount: 'always',
  })
}

/**
 * The bottom padding includes the safe area's inset, so the last row can be scrolled clear of the
 * system's controls. Keys are the conversation ids as strings, so an id must not occur twice.
 */
function HistoryList({ conversations }: { conversations: UserConversationListItem[] }) {
  const insets = useSafeAreaInsets()
  return (
    <View style={[tabletStyles.contentColumn, styles.list]}>
      <FlashList
        data={conversations}
        keyExtractor={({ id }) => String(id)}
        // By default, the list would keep its visible rows in place, and a new conversation would be out of sight above
        // them.
        maintainVisibleContentPosition={{ disabled: true }}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.rows, { paddingBottom: insets.bottom + spacing[24] }]}
        renderItem={({ item }) => <HistoryRow conversation={item} />}
      />
    </View>
  )
}

/**
 * The title takes the free width and is cut off after one line, or after two in a narrow window.
 * The time doesn't shrink, so a long title can't squeeze it. A conversation whose title is null
 * gets the translated fallback.
 */
function HistoryRow({ conversation }: { conversation: UserConversationListItem }) {
  const { t, locale } = useLocalization()
  const router = useRouter()
  const isNarrow = useIsNarrowWindow()
  // Route parameters travel as strings. The transcript screen reads this one under the same name,
  // so rename it in both places.
  const userConversationId = String(conversation.id)
  return (
    <PressableFeedback
      onPress={() => router.navigate({ pathname: '/new/conversation-transcript', params: { userConversationId } })}
      style={styles.row}
      pressedStyle={styles.pressed}
    >
      <AppText variant="headingS" numberOfLines={isNarrow ? 2 : 1} style={[textStyles.primary, styles.title]}>
        {conversation.title ?? t('new.conversation.history.fallback.title')}
      </AppText>
      <AppText variant="bodyTextM" style={[textStyles.secondary, styles.time]}>
        {formatConversationTimestamp(conversation.created_at, {
          now: t('new.conversation.history.now'),
          yesterday: t('new.conversation.history.yesterday'),
          locale,
        })}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * Reached when loading has ended with no error and no conversations.
 */
function NoConversations() {
  const { t } = useLocalization()
  return (
    <View style={styles.empty}>
      <AppText role="heading" variant="headingL" style={[textStyles.primary, textStyles.centered]}>
        {t('new.conversation.history.empty.title')}
      </AppText>
      <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered]}>
        {t('new.conversation.history.empty.body')}
      </AppText>
    </View>
  )
}

const SKELETON_ROWS = 8

/**
 * Built with the `rows`, `row` and `title` styles of the list, so a change to those also moves the
 * placeholders and the content doesn't jump sideways when it replaces them.
 */
function HistorySkeleton() {
  return (
    <SkeletonGroup style={[tabletStyles.contentColumn, styles.rows]}>
      {Array.from({ length: SKELETON_ROWS }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all rows are equal
        <View key={index} style={styles.row}>
          <View style={styles.title}>
            <SkeletonBar width="60%" height={24} borderRadius={radius.small / 2} />
          </View>
          <SkeletonBar width={56} height={16} borderRadius={spacing[8]} />
        </View>
      ))}
    </SkeletonGroup>
  )
}

/**
 * The side padding is split in two: `rows` adds `spacing[8]` and `row` adds `grid.margin -
 * spacing[8]`, which together make `grid.margin`. The text thus lines up with the margin, while
 * the background of a pressed row reaches further out. Change both values together.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { paddingHorizontal: spacing[8], paddingTop: spacing[16] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    paddingVertical: spacing[24],
    paddingHorizontal: grid.margin - spacing[8],
  },
  pressed: { backgroundColor: colors.surfaces.overlay, borderRadius: radius.small },
  title: { flex: 1 },
  time: { flexShrink: 0 },
  empty: { flex: 1, justifyContent: 'center', gap: spacing[8], paddingHorizontal: spacing[40] },
})

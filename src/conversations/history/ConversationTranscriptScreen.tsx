/*
 * Shows the transcript of an objective or of one conversation, and lets the learner export it as
 * text. The route's parameters decide what the query loads. Entries without words are dropped
 * first, and the same filtered array then feeds the export, the list and the check for an empty
 * transcript. For display, entries take the form of live messages, which is what
 * `TranscriptMessageRow` draws.
 */
import { FlashList } from '@shopify/flash-list'
import { useLocalSearchParams, useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { exportTranscript } from '@/conversations/history/exportTranscript'
import type { ConversationTranscript } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Icon } from '@/design/icons/Icon'
import { Screen } from '@/design/layout/Screen'
import { Failure } from '@/design/loading/Failure'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { NavButton } from '@/design/press/NavButton'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { colors, elevation, grid, primitive, radius, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { analytics } from '@/platform/services/analytics'
import { TranscriptMessageRow } from '@/stage/transcript/TranscriptMessageRow'
import { hasWords, type SpokenEntry, toMessage } from './transcriptRows'
import { type TranscriptParams, useTranscriptQuery } from './useTranscriptQuery'

export function ConversationTranscriptScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const params = useLocalSearchParams<TranscriptParams>()
  const { data: transcript, isPending, isError, tryAgain } = useTranscriptQuery(params)
  // Empty while there is no transcript, which also disables the export button.
  const entries = transcript?.transcript.filter(hasWords) ?? []
  // Sent with both analytics events. If the screen was opened with just an `objectiveId`, both
  // properties are null.
  const conversation = {
    conversation_id: params.userConversationId ?? null,
    mode: params.userConversationId ? 'user_conversation' : null,
  }
  useScreenViewedEvent('transcript_viewed', conversation)

  // The promise needs no handling here, because `exportTranscript` catches a failure and shows an
  // error itself.
  function share() {
    analytics.capture('transcript_export_tapped', conversation)
    void exportTranscript(entries)
  }

  // Loaded entries are tested before the error, so they stay visible and can still be exported
  // when a later fetch fails. The failure appears if there is nothing to show.
  return (
    <Screen
      center={<ExportPill disabled={entries.length === 0} onPress={share} />}
      right={<NavButton icon="close" elevated onPress={() => router.back()} />}
    >
      <SpokenTitle>{t('speak.transcript.title')}</SpokenTitle>
      {isPending ? (
        <TranscriptSkeleton />
      ) : entries.length > 0 ? (
        <TranscriptList entries={entries} language={transcript?.language} voice={transcript?.voice} />
      ) : isError ? (
        <Failure onRetry={tryAgain} />
      ) : (
        <NoTranscript />
      )}
    </Screen>
  )
}

function ExportPill({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const { t } = useLocalization()
  return (
    <PressableFeedback disabled={disabled} onPress={onPress} style={styles.pill}>
      <Icon name="export" size={20} color={primitive.brand.blue} />
      <AppText variant="bodyLabelL" style={styles.pillLabel}>
        {t('new.conversation.transcript.export')}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * Partial, because the screen reads both values from a transcript that can be undefined.
 */
type TranscriptListProps = { entries: SpokenEntry[] } & Partial<Pick<ConversationTranscript, 'language' | 'voice'>>

/**
 * `map` passes each entry's index to `toMessage`, which makes the id from it: the first entry
 * becomes `msg-0`. Keys are therefore unique even if the server repeats an id. `getItemType` tells
 * the list to reuse a row for messages of the same role, as the two roles may differ in layout.
 */
function TranscriptList({ entries, language, voice }: TranscriptListProps) {
  const insets = useSafeAreaInsets()
  return (
    <View style={[tabletStyles.contentColumn, styles.list]}>
      <FlashList
        data={entries.map(toMessage)}
        keyExtractor={({ id }) => id}
        getItemType={({ role }) => role}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.rows, { paddingBottom: insets.bottom + spacing[24] }]}
        renderItem={({ item }) => (
          <TranscriptMessageRow
            key={item.id} // resets the state when the list reuses a row
            message={item}
            language={language ?? undefined}
            voice={voice ?? undefined}
          />
        )}
      />
    </View>
  )
}

/**
 * Reached when loading has ended without an error, but no entry has any words.
 */
function NoTranscript() {
  const { t } = useLocalization()
  return (
    <View style={styles.empty}>
      <AppText variant="bodyTextL" style={textStyles.secondary}>
        {t('new.conversation.transcript.empty')}
      </AppText>
    </View>
  )
}

/**
 * The heights must differ from each other, because `TranscriptSkeleton` uses them as React keys.
 */
const SKELETON_BUBBLES = [
  { width: '82%', height: 92 },
  { width: '55%', height: 68 },
  { width: '72%', height: 80 },
  { width: '48%', height: 60 },
  { width: '78%', height: 88 },
] as const

/**
 * Bubbles alternate sides like a dialogue: indexes 0, 2 and 4 have remainder 0 and sit at the
 * start, 1 and 3 sit at the end. The tutor's side comes first.
 */
function TranscriptSkeleton() {
  return (
    <SkeletonGroup style={[tabletStyles.contentColumn, styles.rows, styles.skeleton]}>
      {SKELETON_BUBBLES.map((bubble, index) => (
        <SkeletonBar
          key={bubble.height}
          {...bubble}
          borderRadius={20}
          style={{ alignSelf: index % 2 ? 'flex-end' : 'flex-start' }}
        />
      ))}
    </SkeletonGroup>
  )
}

/**
 * `rows` sets the padding of both the list and the skeleton, so the placeholders start where the
 * messages will. `skeleton` adds a gap for the placeholders alone.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    height: spacing[48],
    paddingHorizontal: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.subtle,
    ...elevation.default,
  },
  pillLabel: { color: colors.content.accent },
  list: { flex: 1 },
  rows: { paddingHorizontal: grid.margin, paddingTop: spacing[16] },
  skeleton: { gap: spacing[16] },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})

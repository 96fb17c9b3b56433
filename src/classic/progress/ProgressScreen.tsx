/*
 * Presents the learner's progress as one long list: the statistics form its header and the earlier
 * conversations are its rows. A single hook delivers all the data, and the screen shows a
 * skeleton, an error or the list depending on what has arrived. The title with the settings button
 * is part of each of these states, so the settings can be reached while loading and after a
 * failure.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { secondsToMinutes } from '@/core/time'
import { Failure } from '@/design/loading/Failure'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { TEXT_SCALE } from '@/design/type'
import { type ClassicColor, classicColors } from '../controls/colors'
import { FadeInFlatList } from '../controls/FadeInFlatList'
import { scaledFontSize } from '../controls/fonts'
import { type IoniconName, Ionicons } from '../controls/icons/Ionicons'
import { RoundActionButton } from '../controls/RoundActionButton'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'
import { ConvoInfo } from './ConvoInfo'
import { StreakCard } from './StreakCard'
import { useProgressData } from './useProgressData'
import { VocabularyCard } from './VocabularyCard'

/** The Progress tab: statistics, streak, vocabulary and earlier conversations. */
export function ProgressScreen() {
  const { data, isError, tryAgain } = useProgressData()
  // The data is checked before the error. If a later load fails while earlier data is still there,
  // the list stays on screen, and the error appears only when there is nothing to show.
  if (!data) return isError ? <LoadingError onRetry={tryAgain} /> : <ProgressSkeleton />
  // The key joins type and id, so a lesson and a roleplay that both had the id 7 would become
  // `lesson_7` and `roleplay_7` and not collide. Everything above the rows is passed as the
  // header, so that it scrolls along with them.
  return (
    <FadeInFlatList
      data={data.history}
      keyExtractor={({ type, id }) => `${type}_${id}`}
      estimatedItemSize={100}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
      ListHeaderComponent={<Overview {...data} />}
      ListEmptyComponent={<NoHistory />}
      renderItem={({ item }) => (
        <View style={styles.convo}>
          <ConvoInfo convo={item} />
        </View>
      )}
    />
  )
}

/**
 * Rendered by the overview, the skeleton and the error view alike, which keeps the title at the
 * top whichever of them is shown.
 */
function Header() {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <View style={styles.header}>
      <StyledText role="heading" type="pageHeading">
        {t('progress.title')}
      </StyledText>
      <PressableFeedback aria-label={t('new.settings.title')} onPress={() => router.navigate('/settings')}>
        <Ionicons name="settings-outline" size={30} />
      </PressableFeedback>
    </View>
  )
}

/**
 * Derived from the hook, so it follows any change there. `NonNullable` removes the state without
 * data, which the screen has already handled before this type is needed.
 */
type ProgressData = NonNullable<ReturnType<typeof useProgressData>['data']>

/**
 * Receives all the data but reads only the statistics and the weekly usage, since the history goes
 * to the list. Its last title therefore has nothing below it here: the rows, or the text for an
 * empty history, follow it in the list.
 */
function Overview({ stats, weeklyUsage }: ProgressData) {
  const { t } = useLocalization()
  return (
    <View style={styles.overview}>
      <Header />
      <View style={styles.tiles}>
        <Tile
          glyph="time-outline"
          color="primary"
          value={secondsToMinutes(stats.total_speaking_time)}
          label={t('progress.minutesSpeaking')}
        />
        <Tile
          glyph="chatbubbles-outline"
          color="pink"
          value={stats.total_convos}
          label={t('progress.lifetimeConvos')}
        />
      </View>
      <SectionTitle>{t('progress.streak.title')}</SectionTitle>
      <StreakCard currentStreak={stats.current_streak} bestStreak={stats.longest_streak} />
      <SectionTitle>{t('progress.vocabulary.title')}</SectionTitle>
      <VocabularyCard cumulativeWeeklyVocabUsage={weeklyUsage} />
      <SectionTitle>{t('progress.history.title')}</SectionTitle>
    </View>
  )
}

/**
 * The margin of 14 adds to the gap of 10 in the overview. A title so has 24 above it and 10 below,
 * which ties it to its own section.
 */
function SectionTitle({ children }: { children: string }) {
  return (
    <StyledText role="heading" type="smallTitle" style={styles.sectionTitle}>
      {children}
    </StyledText>
  )
}

/**
 * `color` is a name from the palette, not a colour value, because the tile looks it up for the
 * icon as well as for its background.
 */
type TileProps = {
  glyph: IoniconName
  color: ClassicColor
  value: number
  label: string
}

/**
 * One colour serves twice: in full for the icon and at 15 percent for the background. The icon is
 * sized like a font, so that it keeps its proportion to the number beside it.
 */
function Tile({ glyph, color, value, label }: TileProps) {
  return (
    <View style={[styles.tile, { backgroundColor: applyAlphaToColor(classicColors[color], 0.15) }]}>
      <View style={styles.tileValue}>
        <Ionicons name={glyph} size={scaledFontSize(18)} color={classicColors[color]} />
        <StyledText type="bold">{value}</StyledText>
      </View>
      <StyledText type="small">{label}</StyledText>
    </View>
  )
}

/**
 * Takes the place of the rows when the history is empty, below the statistics, which are still
 * shown. Its button leads to the start of the tabs.
 */
function NoHistory() {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  // Without an active language an empty string is looked up, so the hook's result never has to be
  // checked further down.
  const language = getLanguageInSentence(useUserActiveLanguage()?.language ?? '')
  return (
    <View style={styles.empty}>
      <StyledText type="smallTitle">{t('progress.history.noHistory')}</StyledText>
      <StyledText style={styles.centered}>{t('progress.history.noHistory.message', { language })}</StyledText>
      <RoundActionButton
        color={classicColors.primary}
        rightIcon={<Ionicons name="arrow-forward" size={16} color="white" />}
        onPress={() => router.navigate('/(authenticated)/(tabs)')}
      >
        {t('speak.startSpeaking')}
      </RoundActionButton>
    </View>
  )
}

/**
 * Uses the same `content` and `overview` styles as the loaded screen, so the title does not move
 * sideways when the data arrives.
 */
function ProgressSkeleton() {
  return (
    <View style={[styles.content, styles.overview]}>
      <Header />
      <SkeletonBlock layout={skeletonBars(80, 200, 200, 100, 100, 100, 100, 100)} />
    </View>
  )
}

/**
 * `failed` makes the view fill the height, which a list does by itself but a plain view does not.
 * `onRetry` is the hook's own `tryAgain`.
 */
function LoadingError({ onRetry }: { onRetry: () => void }) {
  return (
    <View style={[styles.content, styles.failed]}>
      <Header />
      <Failure onRetry={onRetry} />
    </View>
  )
}

/**
 * The tiles share a row as long as both reach their minimum width. If that minimum came to 150,
 * they would need 310 with the gap; in a narrower row the second tile moves to its own line, and
 * `flex` stretches each to the full width. The minimum grows with the text scale, so larger text
 * wraps earlier.
 */
const styles = StyleSheet.create({
  content: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    paddingHorizontal: 24,
    paddingBottom: 16,
  },
  failed: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 8 },
  overview: { gap: 10 },
  // Do not use `gap` between the rows: `FlatList` looks for the row at a position, and if it finds a gap, it renders
  // all rows.
  convo: { paddingTop: 10 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // On narrow screens, the tiles wrap, so that long words fit.
  tile: { flex: 1, minWidth: scaledFontSize(150) * TEXT_SCALE, gap: 4, padding: 16, borderRadius: 24 },
  tileValue: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  sectionTitle: { marginTop: 14 },
  empty: { alignItems: 'center', gap: 12, paddingVertical: 16 },
  centered: { textAlign: 'center' },
})

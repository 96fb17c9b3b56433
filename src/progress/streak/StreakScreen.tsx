/*
 * Shows the streak, a skeleton or a failure message with a retry, depending on the streak store.
 * The content also waits for the locally stored last seen streak, and the area below the bar stays
 * empty if only that is missing. Once mounted, the content passes the streak on to the flame, the
 * week, the statistics and the share button, and animates the week only if the streak has changed.
 */
import { useRouter } from 'expo-router'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useStreakLocalStore, useStreaksLoaded } from '@/core/stores/useStreakLocalStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Icon } from '@/design/icons/Icon'
import { TopNavBar } from '@/design/layout/TopNavBar'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { NavButton } from '@/design/press/NavButton'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { AppText } from '@/design/text/AppText'
import { colors, grid, primitive, spacing, tabletStyles } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { analytics } from '@/platform/services/analytics'
import { InverseFailure } from '../InverseFailure'
import { DormantStreakFlame } from './DormantStreakFlame'
import { getNextMilestone } from './milestones'
import { ShareStreakCard } from './ShareStreakCard'
import { StreakFire } from './StreakFire'
import { StreakStatCard } from './StreakStatCard'
import { useStreakCount } from './useStreakCount'
import { useFormatDays } from './useStreakTexts'
import { WeeklyStreakRow } from './WeeklyStreakRow'
import { getWeekDays } from './weekDays'

/**
 * The flame takes up whatever height is left over. If less than this remains, the page scrolls
 * instead of shrinking the flame further.
 */
const FIRE_MIN_HEIGHT = 200

/** Shows the streak with its flame, the days of this week and the next milestone. */
export function StreakScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const insets = useSafeAreaInsets()
  // Both sources must be ready before the streak mounts, because the flame's starting number and
  // the entering animations are fixed at that moment.
  const isLastSeenStreakLoaded = useStreaksLoaded()
  // `isLoaded` takes precedence over `hasFailed`: if both are true, the streak stays visible and
  // no failure is shown.
  const { isLoaded, hasFailed, tryAgain } = useUserStreakStore()
  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      <ScrollView
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom + spacing[16] }]}
      >
        <TopNavBar
          background="blue"
          title={t('progress.streak.title')}
          left={<NavButton icon="chevronLeft" variant="blue500" hitSlop={12} onPress={() => router.back()} />}
        />
        {isLoaded && isLastSeenStreakLoaded && <Streak />}
        {!isLoaded && (hasFailed ? <InverseFailure onRetry={tryAgain} /> : <StreakSkeleton />)}
      </ScrollView>
    </View>
  )
}

function Streak() {
  const { t, locale } = useLocalization()
  // Decides between the burning flame that counts up and the still one, and also goes into the
  // calculation of the week's days.
  const practicedToday = useUserStreakStore((store) => store.hasPracticedToday)
  // `hasChanged` starts two nested fades. The row as a whole waits 300 ms and fades in for 500 ms,
  // while each day has its own delay of 200 ms plus 80 ms per position. The day at index 6
  // therefore starts at 680 ms and is done at 1080 ms.
  const { streak, from, hasChanged } = useStreakCount()
  useScreenViewedEvent('streak_viewed', { streak })
  return (
    <View style={styles.margins}>
      <View style={[tabletStyles.contentColumn, styles.column]}>
        <View style={styles.flame}>
          {practicedToday ? <StreakFire from={from} to={streak} /> : <DormantStreakFlame streak={streak} />}
        </View>
        <Animated.View entering={hasChanged ? FadeIn.delay(300).duration(500) : undefined}>
          <WeeklyStreakRow days={getWeekDays(streak, locale, practicedToday)} animate={hasChanged} />
        </Animated.View>
        <Statistics streak={streak} />
        <AppText variant="bodyTextS" style={styles.encouragement}>
          {t('progress.streak.description')}
        </AppText>
        <ShareButton streak={streak} />
      </View>
    </View>
  )
}

/**
 * Mirrors the loaded page: the first bar grows like the flame, and the two fixed ones stand for
 * the week and the statistics.
 */
function StreakSkeleton() {
  return (
    <SkeletonGroup style={[styles.margins, styles.column]}>
      <SkeletonBar flex={1} color={primitive.blues[500]} />
      <SkeletonBar height={96} color={primitive.blues[500]} />
      <SkeletonBar height={96} color={primitive.blues[500]} />
    </SkeletonGroup>
  )
}

function Statistics({ streak }: { streak: number }) {
  const { t } = useLocalization()
  // The stored best can be lower than the running streak, so the larger of the two is shown. A
  // best of 5 with a streak of 8 gives 8.
  const best = useStreakLocalStore((store) => store.bestStreak)
  // The card shows the milestone itself and not the days that remain: 30 for a streak of 8. From
  // 365 days on there is no next milestone, and the current streak takes its place.
  const next = getNextMilestone(streak)
  const formatDays = useFormatDays()
  return (
    <View style={styles.statistics}>
      {next ? (
        <StreakStatCard value={formatDays(next.target)} label={t('widget.milestone.title')} />
      ) : (
        <StreakStatCard value={formatDays(streak)} label={t('progress.streak.title')} />
      )}
      <StreakStatCard value={formatDays(Math.max(best, streak))} label={t('progress.streak.bestStreak')} />
    </View>
  )
}

function ShareButton({ streak }: { streak: number }) {
  const { t } = useLocalization()
  // The ref connects the card rendered below with `share`, so both must come from the same call of
  // the hook.
  const { cardRef, share } = useShareCard()
  // The event records the tap and not the result, so it is also sent if the sharing is cancelled
  // or fails. The promise is deliberately not awaited.
  const press = () => {
    analytics.capture('streak_share_tapped', { streak })
    void share()
  }
  return (
    <>
      <Button
        variant="secondary"
        size="small"
        icon={<Icon name="export" size={20} color={primitive.brand.blue} />}
        onPress={press}
      >
        {t('progress.streak.shareStreak')}
      </Button>
      <ShareCardSource cardRef={cardRef}>
        <ShareStreakCard streak={streak} />
      </ShareCardSource>
    </>
  )
}

/**
 * `page`, `margins`, `column` and `flame` form a chain of `flexGrow`, which hands the free height
 * of the window down to the flame. If one link is missing, the flame stays at its minimum height.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: primitive.brand.blue },
  page: { flexGrow: 1 },
  margins: { flexGrow: 1, paddingHorizontal: grid.margin },
  column: { flexGrow: 1, gap: spacing[24] },
  flame: { flexGrow: 1, minHeight: FIRE_MIN_HEIGHT, marginVertical: spacing[8] },
  statistics: { flexDirection: 'row', gap: spacing[16] },
  encouragement: { textAlign: 'center', color: colors.content.inverse },
})

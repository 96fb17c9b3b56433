/*
 * Builds the streak page from two sources that load independently. The streak store supplies the
 * number, the icon and the share card, while the calendar runs its own query for the practised
 * days once the rest is shown. A slow or failed calendar therefore leaves the streak and the
 * milestone visible. Sharing works through a ref: `ShareCardSource` holds a separately rendered
 * card, and the button calls `share` from the same hook.
 */
import { skipToken } from '@tanstack/react-query'
import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { getPracticedDays } from '@/core/api/user'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { parseDate } from '@/core/time'
import { Failure } from '@/design/loading/Failure'
import { WhenLoaded } from '@/design/loading/WhenLoaded'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { BlueButton } from '../controls/BlueButton'
import { CloseButton } from '../controls/CloseButton'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StreakIcon } from '../controls/icons/StreakIcon'
import { PageTitle } from '../controls/PageTitle'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { useBackOrHome } from '../controls/useBackOrHome'
import { ShareStreakCard } from './ShareStreakCard'
import { StreakCalendar } from './StreakCalendar'
import { StreakGoal } from './StreakGoal'

/** Shows the streak, the next milestone, and a calendar of the days with practice. */
export function StreakPage() {
  const { t } = useLocalization()
  // Takes the whole store state, not just the streak, because `WhenLoaded` decides from it whether
  // to show the skeleton.
  const data = useUserStreakStore()
  // Null means that there is no streak to show yet, which differs from a streak of 0. The
  // fallbacks to 0 below only satisfy the number props, and the share button stays disabled on
  // null so that a card with this substitute 0 is not shared.
  const { streak } = data
  const { cardRef, share } = useShareCard()
  return (
    <View style={styles.screen}>
      <PageTitle left={<CloseButton onPress={useBackOrHome()} />} style={styles.title}>
        {t('progress.streak.title')}
      </PageTitle>
      <ConditionalScrollView contentContainerStyle={styles.content}>
        <WhenLoaded data={data} skeleton={<StreakSkeleton />}>
          <Streak streak={streak ?? 0} />
        </WhenLoaded>
      </ConditionalScrollView>
      <View style={styles.footer}>
        <BlueButton
          small
          disabled={streak === null}
          icon={<Ionicons name="share-outline" size={scaledFontSize(20)} color={classicColors.white} />}
          onPress={share}
        >
          {t('progress.streak.shareStreak')}
        </BlueButton>
      </View>
      <ShareCardSource cardRef={cardRef}>
        <ShareStreakCard streak={streak ?? 0} />
      </ShareCardSource>
    </View>
  )
}

/**
 * Stands in both for the whole content, while the store loads, and for the calendar alone, while
 * its query runs.
 */
const StreakSkeleton = () => <SkeletonBlock layout={skeletonBars(scaledFontSize(300))} />

function Streak({ streak }: { streak: number }) {
  const { t } = useLocalization()
  // Read from the store here and not passed in, because only the icon needs it: the flame is lit
  // only if today already has practice, whatever the length of the streak.
  const hasPracticedToday = useUserStreakStore((store) => store.hasPracticedToday)
  return (
    <>
      <View style={styles.streak}>
        <View style={styles.half}>
          <StyledText type="streak" numberOfLines={1} adjustsFontSizeToFit>
            {streak}
          </StyledText>
          <StyledText type="bold">{t('progress.streak.dayStreak')}</StyledText>
        </View>
        <View style={styles.half}>
          <StreakIcon width={scaledFontSize(100)} lit={hasPracticedToday} />
        </View>
      </View>
      <StyledText type="small" style={styles.centered}>
        {t('progress.streak.description')}
      </StyledText>
      <StreakGoal streak={streak} />
      <PracticedDays />
    </>
  )
}

function PracticedDays() {
  // Without a user, `skipToken` keeps the query from running, so `user.id` is read only when a
  // user exists. The empty id in the key is just a placeholder for that case.
  const { user } = useAuth()
  const {
    data: days,
    isError,
    tryAgain,
  } = useScreenQuery({
    queryKey: queryKeys.practicedDays(user?.id ?? ''),
    queryFn: user ? () => getPracticedDays(user.id) : skipToken,
    refetchOnMount: 'always',
  })
  // The days are checked before the error, so a failed refetch does not replace a calendar that
  // can still be drawn. An empty list also counts as loaded and gives a calendar without practised
  // days.
  if (days) return <StreakCalendar practicedDays={days.map(({ practiced_day }) => parseDate(practiced_day))} />
  // Reached only without any days. A skipped query is not an error, so a missing user shows the
  // skeleton and not the retry message.
  return isError ? <Failure onRetry={tryAgain} /> : <StreakSkeleton />
}

/**
 * Title, content and footer share the maximum width of 560 and are centred, so their edges stay
 * aligned on wide screens.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  title: { width: '100%', maxWidth: 560, alignSelf: 'center', paddingTop: 8, paddingHorizontal: 16 },
  content: { gap: 24, width: '100%', maxWidth: 560, alignSelf: 'center', padding: 20 },
  streak: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, alignItems: 'center' },
  centered: { textAlign: 'center' },
  footer: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 20, paddingTop: 12 },
})

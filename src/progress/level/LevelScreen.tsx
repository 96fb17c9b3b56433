/*
 * Lays out a scrolling page with a share button fixed over its lower edge. One call of
 * `useLearnerLevel` feeds all parts: the level goes to the top bar, the ring, the texts and the
 * viewed event, while the whole result goes to the statistics and the shared card. If that result
 * carries a `retry`, the failure message takes the place of the statistics, and the ring and texts
 * stay.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useRouter } from 'expo-router'
import { useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Icon } from '@/design/icons/Icon'
import { TopNavBar } from '@/design/layout/TopNavBar'
import { Button } from '@/design/press/Button'
import { NavButton } from '@/design/press/NavButton'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { AppText } from '@/design/text/AppText'
import { colors, grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { analytics } from '@/platform/services/analytics'
import { InverseFailure } from '../InverseFailure'
import { LevelRing } from './LevelRing'
import { LevelsSheet } from './LevelsSheet'
import { LifetimeStats } from './LifetimeStats'
import { ShareLevelCard } from './ShareLevelCard'
import { type LearnerLevel, useLearnerLevel } from './useLearnerLevel'

/** Shows the learner's level in the active language, and their lifetime statistics. */
export function LevelScreen() {
  const { t } = useLocalization()
  // The bottom inset is used twice: here it lengthens the page, and in `ShareButton` it lifts the
  // button. Change both together, or the end of the page can stay hidden behind the button.
  const { top, bottom } = useSafeAreaInsets()
  const learner = useLearnerLevel()
  const { level } = learner
  useScreenViewedEvent('level_viewed', { level })
  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      <ScrollView
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.page, { paddingTop: top, paddingBottom: bottom + SHARE_ROOM }]}
      >
        <TopBar level={level} />
        <View style={styles.margins}>
          <View style={[tabletStyles.contentColumn, styles.column]}>
            <LevelRing level={level} />
            <View style={styles.texts}>
              <AppText variant="headingXl" style={[textStyles.inverse, textStyles.centered]}>
                {t(`settings.level.detail.${level}`)}
              </AppText>
              <AppText variant="bodyLabelM" style={[styles.description, textStyles.centered]}>
                {t(`settings.level.${level}.description`)}
              </AppText>
            </View>
            {learner.retry ? (
              <InverseFailure onRetry={learner.retry} />
            ) : (
              <LifetimeStats {...learner} variant="headingXl" />
            )}
          </View>
        </View>
      </ScrollView>
      <ShareButton learner={learner} />
    </View>
  )
}

function TopBar({ level }: { level: number }) {
  const { t } = useLocalization()
  const router = useRouter()
  // The sheet is opened through this handle and not through state, so pressing the info button
  // does not render the bar again.
  const levels = useRef<BottomSheetHandle>(null)
  return (
    <>
      <TopNavBar
        background="inverse"
        title={t('settings.level')}
        left={<NavButton icon="chevronLeft" variant="blue700" hitSlop={12} onPress={() => router.back()} />}
        right={
          <PressableFeedback
            aria-label={t('settings.level.detail.levels')}
            hitSlop={12}
            onPress={() => levels.current?.present()}
          >
            <Icon name="info" color={colors.content.inverse} />
          </PressableFeedback>
        }
      />
      <LevelsSheet ref={levels} current={level} />
    </>
  )
}

function ShareButton({ learner }: { learner: LearnerLevel }) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  const { cardRef, share } = useShareCard()
  // The event is captured before sharing starts and does not wait for its result, so it counts
  // taps, not finished shares.
  const press = () => {
    analytics.capture('level_share_tapped', { level: learner.level })
    void share()
  }
  // The gradient comes first so that it is drawn behind the button. It is solid from 40% of the
  // strip's height downwards: in a strip 150 high, the page fades out over the top 60.
  return (
    <View style={[styles.share, { paddingBottom: bottom + spacing[16] }]}>
      <LinearGradient colors={FADE} locations={[0, 0.4]} style={[StyleSheet.absoluteFill, styles.fade]} />
      <View style={tabletStyles.contentColumn}>
        <Button size="large" icon={<Icon name="export" size={20} color={colors.content.inverse} />} onPress={press}>
          {t('settings.level.detail.share')}
        </Button>
      </View>
      <ShareCardSource cardRef={cardRef}>
        <ShareLevelCard {...learner} />
      </ShareCardSource>
    </View>
  )
}

/** Keeps the share button readable on small phones, where the statistics scroll behind it. */
const FADE = ['rgba(12, 30, 85, 0)', colors.background.inverse] as const

/** Height of the share button with its gaps, so that everything can be scrolled above it. */
const SHARE_ROOM = spacing[64] + 2 * spacing[16]

/**
 * `page`, `margins` and `column` must all grow: together they hand the free height of the screen
 * down to `LevelRing`, which fills it on tablets. The share strip lies over the page, so
 * `box-none` lets touches beside the button reach the scroll view. The gradient covers the whole
 * strip and needs `none`, or it would take those touches itself.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.inverse },
  page: { flexGrow: 1 },
  margins: { flexGrow: 1, paddingHorizontal: grid.margin, paddingTop: spacing[48] },
  column: { flexGrow: 1, gap: spacing[48] },
  texts: { alignItems: 'center', gap: spacing[8] },
  description: { color: colors.content['inverse-tertiary'] },
  share: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: spacing[32],
    paddingHorizontal: grid.margin,
    pointerEvents: 'box-none',
  },
  fade: { pointerEvents: 'none' },
})

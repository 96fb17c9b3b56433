/*
 * Shows the tutor's proposal as a level card or as goal cards and turns the learner's answer into
 * an exit from the screen. `CalibrationConfirmScreen` holds the proposal and the exit state, and
 * `Confirmation` is mounted only if there is a proposal. Confirming starts `recalibrate` and
 * leaves with 'apply', going back leaves with 'resume', and closing leaves with 'teardown'.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { getLevelProgress, type Level } from '@/core/constants'
import type { OnboardingInsight } from '@/core/records/plan'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { ProgressCircle } from '@/design/indicators/ProgressCircle'
import { IntroCard } from '@/design/layout/IntroCard'
import { Screen } from '@/design/layout/Screen'
import { Button } from '@/design/press/Button'
import { spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import { GoalsCarousel } from '../goals/GoalsCarousel'
import { toGoals } from '../goals/goals'
import { GoalsLayout } from './GoalsLayout'
import { recalibrate } from './recalibrate'
import { useCalibrationExit } from './useCalibrationExit'
import { type CalibrationProposal, useCalibrationProposal } from './useCalibrationProposal'

/** Asks the learner to confirm new goals or a new level, which the tutor has proposed. */
export function CalibrationConfirmScreen() {
  // Read only once, because the store is cleared when this screen opens.
  const [proposal] = useState(() => useCalibrationProposal.getState().proposal)
  // Without a proposal the hook goes back by itself, and the screen renders nothing until then.
  const { leaving, leave } = useCalibrationExit(proposal !== null)
  // Effects run after the first render, so the state above has already copied the proposal. The
  // copy stays, while a later visit cannot find the old proposal in the store.
  useEffect(() => useCalibrationProposal.getState().clear(), [])
  return proposal && <Confirmation proposal={proposal} leaving={leaving} onLeave={leave} />
}

type Props = {
  proposal: CalibrationProposal
  leaving: boolean
  onLeave: ReturnType<typeof useCalibrationExit>['leave']
}

function Confirmation({ proposal, leaving, onLeave }: Props) {
  const { t } = useLocalization()
  const isLevel = proposal.action === 'set_level'
  useScreenViewedEvent('calibration_confirm_viewed', { action: proposal.action })

  function confirm() {
    // Read at the moment of the press, without subscribing to the store. Without an active
    // language nothing is generated and the screen stays open.
    const language = getUserActiveLanguage()?.language
    if (!language) return
    // Continues after this screen has closed.
    void recalibrate(language, proposal)
    // `recalibrate` runs up to its first `await` before this line, so the handoff is already
    // prepared when the screen goes back. A second tap is stopped by `leaving`, which disables the
    // button, and by the phase check in `recalibrate`.
    onLeave('apply')
  }

  return (
    <Screen
      title={t(isLevel ? 'new.calibration.level.title' : 'new.calibration.goals.title')}
      onBack={() => onLeave('resume')}
      onClose={() => onLeave('teardown')}
    >
      <GoalsLayout
        action={
          <Button size="large" disabled={leaving} onPress={confirm}>
            {t(isLevel ? 'new.calibration.level.confirm' : 'new.calibration.goals.confirm')}
          </Button>
        }
      >
        {proposal.action === 'set_level' ? (
          <LevelCard level={proposal.params.level} />
        ) : (
          <GoalsCarousel goals={proposedGoals(proposal.params)} />
        )}
      </GoalsLayout>
    </Screen>
  )
}

/** Returns the goals that the tutor has noted or, without any, the general goal. */
const proposedGoals = ({ goal, insights }: { goal: string; insights: OnboardingInsight[] }) =>
  toGoals(insights.length > 0 ? insights : [{ title: goal, description: '' }])

function LevelCard({ level }: { level: Level }) {
  const { t } = useLocalization()
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll} contentContainerStyle={styles.level}>
      <View style={styles.card}>
        <IntroCard
          fillParent={false}
          illustration={<ProgressCircle size="small" value={level} progress={getLevelProgress(level)} />}
          title={t(`settings.level.detail.${level}`)}
          description={t(`settings.level.${level}.description`)}
        />
      </View>
    </ScrollView>
  )
}

/**
 * The negative margin widens the scroll view on both sides, and the padding of `level` takes the
 * same amount back, so the card itself does not move. `flexGrow: 1` centres a card that is lower
 * than the view and still lets a higher one scroll.
 */
const styles = StyleSheet.create({
  // Space for the card's shadow.
  scroll: { marginHorizontal: -spacing[24] },
  level: { flexGrow: 1, justifyContent: 'center', padding: spacing[24] },
  card: { width: '100%', maxWidth: isTablet ? TABLET_COMPACT_WIDTH : 320, alignSelf: 'center' },
})

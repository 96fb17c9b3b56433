import { useRouter } from 'expo-router'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { ramp } from '@/design/motion/progress'
import { Button } from '@/design/press/Button'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { Pressable } from '@/platform/touch/Pressable'
import type { ChainStep } from '@/shell-canvas/chapters'
import { CardTargets } from '../CardTargets'
import type { usePlanLayout } from './usePlanLayout'

type Props = {
  chain: ChainStep[]
  /** Title of the active chapter. */
  title: string
  layout: ReturnType<typeof usePlanLayout>
  chapterProgress: SharedValue<number>
  onOpenChapter: () => void
  onStartCalibration: () => void
}

/** The card, and the rest of the plan, can be touched while `chapterProgress` is below these values. */
const CARD_TOUCHABLE_PROGRESS = 0.2
const PLAN_TOUCHABLE_PROGRESS = 0.05

/**
 * Invisible buttons over the plan, which the canvas draws. Learners and screen readers press them. Only
 * the calibration's button is visible.
 */
export function PlanTargets({ chain, title, layout, chapterProgress, onOpenChapter, onStartCalibration }: Props) {
  const { t } = useLocalization()
  const router = useRouter()
  const { card: cardArea, goals: goalsArea } = layout
  const isCardTouchable = useDerivedValue(() => chapterProgress.get() < CARD_TOUCHABLE_PROGRESS)
  const isPlanTouchable = useDerivedValue(() => chapterProgress.get() < PLAN_TOUCHABLE_PROGRESS)
  // The opening chapter moves the goals down to the button, so the button disappears first.
  const buttonFade = useAnimatedStyle(() => ({ opacity: 1 - ramp(chapterProgress.get(), 0, PLAN_TOUCHABLE_PROGRESS) }))
  return (
    <>
      <ReachableWhile shown={isCardTouchable} style={StyleSheet.absoluteFill}>
        <SpokenTitle>{t('new.home.myPlan')}</SpokenTitle>
        <CardTargets place={cardArea} title={title} steps={chain} onOpen={onOpenChapter} />
      </ReachableWhile>
      <ReachableWhile shown={isPlanTouchable} style={StyleSheet.absoluteFill}>
        <Pressable
          role="button"
          aria-label={t('widget.goals.title')}
          onPress={() => router.navigate('/new/my-goals')}
          style={[styles.row, goalsArea]}
        />
        <Animated.View style={[styles.row, { top: layout.buttonTop }, buttonFade]}>
          <Button onPress={onStartCalibration}>{t('new.plan.title')}</Button>
        </Animated.View>
      </ReachableWhile>
    </>
  )
}

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0 } })

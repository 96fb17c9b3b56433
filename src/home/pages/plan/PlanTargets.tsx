import { useRouter } from 'expo-router'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { ramp } from '@/design/progress'
import { SpokenTitle } from '@/design/SpokenTitle'
import { Pressable } from '@/platform/Pressable'
import { ReachableWhile } from '@/platform/ReachableWhile'
import { CardTargets } from '../CardTargets'
import { ChapterTargets } from '../ChapterTargets'
import type { planContent } from './planContent'
import type { usePlanLayout } from './usePlanLayout'

type Props = {
  content: ReturnType<typeof planContent>
  layout: ReturnType<typeof usePlanLayout>
  chapterProgress: SharedValue<number>
  chapterStepsTop: SharedValue<number>
  onOpenChapter: () => void
  onStartCalibration: () => void
}

/** Touch targets over the plan and its chapter. The canvas draws everything except the button. */
export function PlanTargets({
  content,
  layout,
  chapterProgress,
  chapterStepsTop,
  onOpenChapter,
  onStartCalibration,
}: Props) {
  const { t } = useLocalization()
  const router = useRouter()
  const { chain, detail } = content
  const { card, goals } = layout
  const cardShown = useDerivedValue(() => chapterProgress.get() < 0.2)
  const planShown = useDerivedValue(() => chapterProgress.get() < 0.05)
  // The opening chapter moves the goals down to the button, so the button disappears first.
  const buttonFade = useAnimatedStyle(() => ({ opacity: 1 - ramp(chapterProgress.get(), 0, 0.05) }))
  return (
    <>
      <ReachableWhile shown={cardShown} style={StyleSheet.absoluteFill}>
        <SpokenTitle>{t('new.home.myPlan')}</SpokenTitle>
        <CardTargets place={card} title={detail.title} steps={chain} onOpen={onOpenChapter} />
      </ReachableWhile>
      <ReachableWhile shown={planShown} style={StyleSheet.absoluteFill}>
        <Pressable
          role="button"
          aria-label={t('widget.goals.title')}
          onPress={() => router.navigate('/new/my-goals')}
          style={[styles.row, goals]}
        />
        <Animated.View style={[styles.row, { top: layout.buttonTop }, buttonFade]}>
          <Button onPress={onStartCalibration}>{t('new.plan.title')}</Button>
        </Animated.View>
      </ReachableWhile>
      <ChapterTargets chapterProgress={chapterProgress} detail={detail} steps={chain} stepsTop={chapterStepsTop} />
    </>
  )
}

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0 } })

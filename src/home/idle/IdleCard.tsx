/*
 * Chooses one of three views: the recovery card, loading dots or the carousel. The choice comes
 * from `idle`, while `layout` and `data` supply the animated styles. The carousel holds no index
 * of its own: it reports a new one through `idle.setSlideIndex`, and gets it back as
 * `idle.slideIndex`.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { fadeInAfter } from '@/design/motion/fadeInAfter'
import { spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { useBrimoCoverStage } from '@/stage/tutor/useBrimoCoverStage'
import type { StageLayout } from '../stage/useStageLayout'
import type { HomeData } from '../useHomeData'
import { HomeOverlayCarousel } from './HomeOverlayCarousel'
import { PlanRecoveryCard } from './PlanRecoveryCard'
import type { useIdleHome } from './useIdleHome'

type Props = {
  idle: ReturnType<typeof useIdleHome>
  data: HomeData
  layout: StageLayout
  /** True during a conversation. */
  hidden: boolean
}

/** The card over the idle tutor. Shows what the learner can start, or a problem with the plan. */
export function IdleCard({ idle, data, layout, hidden }: Props) {
  // Stays above the early returns, because hooks must run on each render, although only the
  // carousel needs the result.
  const { stageStyle } = useBrimoCoverStage()
  // `useIdleHome` turns off both `recovery` and `isPlanLoading` while the home is occupied, so a
  // conversation falls through to the carousel whatever the plan's state.
  if (idle.recovery) {
    return (
      <Animated.View style={layout.homeTextStyle}>
        <PlanRecoveryCard variant={idle.recovery} />
      </Animated.View>
    )
  }
  if (idle.isPlanLoading) {
    return (
      <Animated.View style={[styles.loading, layout.homeTextStyle]}>
        <Animated.View style={FADE_IN}>
          <LoadingDots />
        </Animated.View>
      </Animated.View>
    )
  }
  // `overlayY` is a fraction of the stage's height. With a top of 100, a height of 400 and an
  // `overlayY` of 0.5, the carousel starts at 100 + 0.5 * 400 = 300.
  return (
    // Without an objective, `objectiveCardFadeStyle` hides the card, so it must not react to touches.
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(hidden || !data.activeObjective)}
      style={data.objectiveCardFadeStyle}
    >
      <HomeOverlayCarousel
        slides={idle.slides}
        activeIndex={idle.slideIndex}
        onIndexChange={idle.setSlideIndex}
        interactive={idle.interactive}
        containerTopY={stageStyle.top + layout.overlayY * stageStyle.height}
        textFadeStyle={layout.homeTextStyle}
        buttonAnimStyle={layout.homeButtonStyle}
        dotsAnimStyle={layout.dotsStyle}
        startFlipProgress={idle.startFlip}
      />
    </Animated.View>
  )
}

const FADE_IN = fadeInAfter(500)

const styles = StyleSheet.create({ loading: { alignItems: 'center', paddingTop: spacing[40] } })

/*
 * Puts together the open practice: an engine without visible output, the deck, a footer for each
 * mode, touch areas for the header and the results. The engine for the current mode runs the
 * session, and the view follows the session store and the shell's `phase`. Shared values drive the
 * motion: `practiceProgress` for opening and closing, `coachProgress` for changing the mode and
 * `contentOpacity` for the results. Cards and footers fade out first, then the results appear as
 * soon as the controller has finished loading.
 */
import { useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { lerp } from '@/design/motion/progress'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { GesturePressable } from '@/design/press/GesturePressable'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { spacing } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { Pressable } from '@/platform/touch/Pressable'
import type { FlipCardCarouselHandle } from '../cards/FlipCardCarousel'
import { isRoundOver } from '../engine/createPracticeRounds'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { practiceProgress, usePracticeShellStore } from '../usePracticeShellStore'
import { ArchFooter } from './ArchFooter'
import { CardSlot, type HomeCard } from './CardSlot'
import { CoachEngine } from './CoachEngine'
import { ListeningArch, useListeningArchHeight } from './ListeningArch'
import { PracticeCompleteOverlay } from './PracticeCompleteOverlay'
import { PracticeModeSheet } from './PracticeModeSheet'
import { HEADER_HEIGHT, HEADER_TOP } from './practiceLayout'
import { ReviewButtons } from './ReviewButtons'
import { ReviewEngine } from './ReviewEngine'

/**
 * Duration of the change between the two footers when the learner switches the mode.
 */
const MODE_SLIDE = { duration: 280 }
const COMPLETION_FADE = { duration: 320 }
/** After this time, the results cover the last card, which is still leaving. */
const LAST_CARD_LEAVING_MS = 300
/**
 * The range of `practiceProgress` in which the footer fades in. In this range, the blue background behind the footer
 * hardly moves.
 */
const FOOTER_FADE_RANGE = [0.9, 1]

export function OpenPractice(homeCard: HomeCard) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const { phase, close } = usePracticeShellStore()
  // Besides choosing the engine, the mode is the key of `CardSlot`. Switching it therefore mounts
  // a fresh deck instead of carrying over the cards of the other mode.
  const mode = usePracticeSessionStore((session) => session.mode)
  const controller = usePracticeSessionStore((session) => session.controller)
  // Filled by the carousel inside `CardSlot` and used by both footers to move its cards.
  const deck = useRef<FlipCardCarouselHandle>(null)
  const modeSheet = useRef<BottomSheetHandle>(null)

  const isCoach = mode === VOCAB_PRACTICE_TYPES.PRACTICE
  // Without a controller the practice has not started, which counts as not over.
  const isOver = controller !== null && isRoundOver(controller)
  // Becomes true 300 ms after the round ends. The second `isOver` makes it false at once when a
  // new round begins, without waiting for the delayed value to catch up.
  const hasNoCards = useDelayedValue(isOver, LAST_CARD_LEAVING_MS) && isOver
  // While the controller is still loading, `hasNoCards` is true but this is not, and the loading
  // dots fill the gap. `hasNoCards` includes `isOver`, so the controller cannot be null here.
  const isComplete = hasNoCards && !controller.loading
  const coachProgress = useSwitchProgress(isCoach, MODE_SLIDE)
  // Fades the deck and both footers together. It goes to 0 when the cards are gone and back to 1
  // when a new round has some.
  const contentOpacity = useSwitchProgress(!hasNoCards, COMPLETION_FADE)
  const archHeight = useListeningArchHeight()
  const { width, height } = useWindowDimensions()
  const { compactRect: card, compactRectYOffset } = homeCard

  /** Returns the style that keeps a footer at the lower edge of the blue background while the background grows. */
  function footerStyle(progress: number, slideProgress: number, opacity: number) {
    'worklet'
    // The lower edge of the card on the home page, including the current scroll offset. In a
    // window 800 high, a card at y 500 with a height of 200 ends at 700. The footer, which is
    // fixed to the window's bottom, is then moved by 700 - 800 = -100 at progress 0 and by 0 at
    // progress 1.
    const cardBottom = card.y + card.height + (compactRectYOffset?.get() ?? 0)
    const backgroundBottom = lerp(cardBottom, height, progress)
    // The arch height is used for the review buttons as well, so both footers travel the same
    // distance.
    const hiddenY = archHeight // below the window
    const shownY = backgroundBottom - height
    return {
      opacity: opacity * interpolate(progress, FOOTER_FADE_RANGE, [0, 1], 'clamp'),
      transform: [
        { translateY: lerp(hiddenY, shownY, slideProgress) },
        { scaleX: lerp(card.width / width, 1, progress) },
      ],
    }
  }
  // The two footers get opposite slide values: as one moves up into view, the other moves down out
  // of it. Both use the same function, so they stay aligned with the background in either mode.
  const buttonsStyle = useAnimatedStyle(() =>
    footerStyle(practiceProgress.get(), 1 - coachProgress.get(), contentOpacity.get()),
  )
  // At `practiceProgress` 0.95 the footer is half visible, and below 0.9 it cannot be seen. Its
  // width grows along with the background, for example from a scale of 320 / 400 = 0.8 to 1.
  const archStyle = useAnimatedStyle(() =>
    footerStyle(practiceProgress.get(), coachProgress.get(), contentOpacity.get()),
  )

  // A new practice starts only when the view is fully open. One that has already started keeps running while the view
  // closes.
  const isRunning = phase === 'open' || controller !== null
  // The engines are different components, so a change of mode unmounts one and mounts the other.
  // Effects of the old engine are cleaned up in the process.
  const Engine = isCoach ? CoachEngine : ReviewEngine
  // Shared by both touch areas, so that they stay in line with the drawn header below the safe
  // area.
  const headerTop = insets.top + HEADER_TOP
  return (
    <View style={styles.practice}>
      {isRunning && <Engine />}
      {phase === 'open' && <StatusBar style="light" />}
      {isRunning && (
        <Animated.View pointerEvents="box-none" style={[styles.bottom, buttonsStyle]}>
          <ReviewButtons deck={deck} hidden={isCoach || isOver} />
        </Animated.View>
      )}
      <Animated.View pointerEvents="box-none" style={[styles.bottom, archStyle]}>
        <ListeningArch>{isRunning && isCoach && <ArchFooter deck={deck} />}</ListeningArch>
      </Animated.View>
      <CardSlot
        key={mode}
        {...homeCard}
        deck={deck}
        deckOpacity={contentOpacity}
        isTouchable={phase === 'open' && !isComplete}
      />
      {/* `ShellMorphCanvas` draws the header. The next two buttons are invisible touch areas above it. */}
      {phase === 'open' && !isComplete && (
        <GesturePressable
          aria-label={t('new.practice.types.title')}
          hitSlop={spacing[8]}
          onPress={() => modeSheet.current?.present()}
          style={[styles.modesTouchArea, { top: headerTop + HEADER_HEIGHT + spacing[8] }]}
        />
      )}
      {/* This button stays while the practice closes, so that further taps don't reach the home below. */}
      {isRunning && !isComplete && (
        <Pressable
          role="button"
          aria-label={t('accessibility.close')}
          hitSlop={spacing[8]}
          // When the button is disabled, the keyboard focus returns to the home.
          disabled={phase === 'closing'}
          onPress={() => close()}
          style={[styles.closeTouchArea, { top: headerTop }]}
        />
      )}
      <PracticeModeSheet ref={modeSheet} />
      {hasNoCards && !isComplete && (
        <View style={styles.loading}>
          <LoadingDots color="white" />
        </View>
      )}
      {isComplete && <PracticeCompleteOverlay practice={controller} />}
    </View>
  )
}

/**
 * The full-size layers let touches through to the cards and the home, and the close area sets
 * `auto` to take them itself. The mode area is only 20 high, and its `hitSlop` makes it easier to
 * hit.
 */
const styles = StyleSheet.create({
  practice: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  bottom: { position: 'absolute', bottom: 0, width: '100%' },
  modesTouchArea: { position: 'absolute', width: '100%', height: 20 },
  closeTouchArea: {
    pointerEvents: 'auto',
    position: 'absolute',
    right: spacing[24],
    width: HEADER_HEIGHT,
    height: HEADER_HEIGHT,
  },
})

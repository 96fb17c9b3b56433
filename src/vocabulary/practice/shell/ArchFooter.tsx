/*
 * Shows one line of status text or a small set of buttons below the practice cards. The session
 * store and a timer are reduced to a single `ArchContent` value, and a switch over its `kind`
 * picks what to render. Button taps leave on two paths: those that move the card go through the
 * `deck` ref, those that concern the answer call handlers of the current exercise context. When
 * the content's key changes, the animated wrapper is mounted anew, so the old line fades out while
 * the new one fades in.
 */
import type { ReactNode, RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { useIsNarrowWindow } from '@/design/layout/useIsLowWindow'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { GesturePressable } from '@/design/press/GesturePressable'
import { AppText } from '@/design/text/AppText'
import { colors, spacing } from '@/design/tokens'
import { FOOTER_ICON_SIZE } from '@/stage/conversation/footerMetrics'
import type { FlipCardCarouselHandle } from '../cards/FlipCardCarousel'
import { isRoundOver } from '../engine/createPracticeRounds'
import { getExerciseConfig } from '../exercise'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { type ArchContent, archContent, archContentKey } from './archContent'

/**
 * How long a phase has to last before giving up is offered.
 */
const GIVE_UP_AFTER_MS = 3000

type DeckRef = RefObject<FlipCardCarouselHandle | null>

/**
 * The old content is gone after 120 ms, while the new one needs 220 ms to appear fully, so the two
 * overlap only briefly.
 */
const ENTERING = FadeIn.duration(220)
const EXITING = FadeOut.duration(120)

/** The footer of the Vocab Coach. It says what is happening, or shows the buttons for the next step. */
export function ArchFooter({ deck }: { deck: DeckRef }) {
  const content = useArchContent()
  return (
    <Animated.View
      key={archContentKey(content)}
      entering={ENTERING}
      exiting={EXITING}
      pointerEvents="box-none"
      style={styles.footer}
    >
      <View style={styles.icon} />
      <ArchContentView content={content} deck={deck} />
    </Animated.View>
  )
}

/**
 * Collects the inputs for `archContent`, which makes the actual choice. The hook itself decides
 * only the case in which the round is over.
 */
function useArchContent(): ArchContent {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language
  const { exerciseContext, controller } = usePracticeSessionStore()
  const phase = exerciseContext?.phase
  // Lags behind `phase` by the delay, so the two are equal only once the phase has stayed the same
  // object for 3 seconds. A new phase makes them differ again and restarts the wait. Without an
  // exercise both can be undefined and therefore equal, so `isGivingUpOffered` means something
  // only together with a defined `phase`.
  const delayedPhase = useDelayedValue(phase, GIVE_UP_AFTER_MS, { first: undefined })
  // This has to come before the other cases, because the store can still hold the context of the
  // last exercise when the round is over. It stands below the hooks so that their order stays the
  // same in each render.
  if (controller && isRoundOver(controller)) return { kind: 'empty' }
  return archContent(
    {
      phase,
      isSpeakExercise: exerciseContext?.exercise.type === 'speak',
      language,
      isGivingUpOffered: delayedPhase === phase,
      isTutorReady: exerciseContext?.isTutorReady ?? false,
    },
    t,
  )
}

/**
 * Turns the content into text or buttons. The handlers are read from the store at render time, so
 * the buttons act on the exercise that is current then.
 */
function ArchContentView({ content, deck }: { content: ArchContent; deck: DeckRef }) {
  const { t } = useLocalization()
  const exerciseContext = usePracticeSessionStore((session) => session.exerciseContext)
  switch (content.kind) {
    case 'empty':
      return null
    case 'text':
      return (
        <AppText variant="bodyLabelM" style={styles.text}>
          {content.text}
        </AppText>
      )
    case 'dontKnow':
      // The handler is undefined while there is no exercise context. `FooterButton` accepts that,
      // and a tap then does nothing.
      return <FooterButton label={t('new.practice.dontKnow')} isSecondary onPress={exerciseContext?.handleGiveUp} />
    // Continuing only sends the card away upwards. The next exercise follows from the carousel,
    // which `CardSlot` gives `nextExercise` as `onAdvance`.
    case 'continue':
      return (
        <ResultActions>
          <FooterButton
            label={t('new.practice.continue')}
            iconAfter="chevronRight"
            onPress={() => deck.current?.dismissCard('up')}
          />
        </ResultActions>
      )
    // Skipping sends the card away downwards, whereas trying again leaves the deck alone and calls
    // the exercise context instead.
    case 'actions':
      return (
        <ResultActions>
          <FooterButton label={t('new.practice.skip')} isSecondary onPress={() => deck.current?.dismissCard('down')} />
          <Divider />
          <FooterButton label={t('new.practice.tryAgain')} onPress={exerciseContext?.tryAgain} />
        </ResultActions>
      )
    // Here the direction carries the learner's verdict: down for a word still being learned, up
    // for a mastered one. That is why these buttons call `rateCard` and not `dismissCard`.
    case 'classify':
      return (
        <ResultActions>
          <FooterButton
            label={t('new.practice.learning')}
            icon="refresh"
            onPress={() => deck.current?.rateCard('down')}
          />
          <Divider />
          <FooterButton label={t('new.practice.mastered')} icon="check" onPress={() => deck.current?.rateCard('up')} />
        </ResultActions>
      )
  }
}

type ButtonProps = { label: string; isSecondary?: boolean; icon?: IconName; iconAfter?: IconName; onPress?: () => void }

/**
 * `onPress` is wrapped in a function, so it may be missing, and the press event is not passed on
 * to handlers such as `tryAgain`.
 */
function FooterButton({ label, isSecondary = false, icon, iconAfter, onPress }: ButtonProps) {
  const isNarrow = useIsNarrowWindow()
  const color = isSecondary ? colors.content['inverse-secondary'] : colors.content.inverse
  return (
    <GesturePressable aria-label={label} hitSlop={16} onPress={() => onPress?.()} style={styles.button}>
      {icon && <Icon name={icon} size={20} color={color} />}
      <AppText
        variant="bodyLabelL"
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={isNarrow && icon ? 1 : undefined} // larger text does not fit beside the icon
        style={[styles.label, { color }]}
      >
        {label}
      </AppText>
      {iconAfter && <Icon name={iconAfter} size={20} color={color} />}
    </GesturePressable>
  )
}

/**
 * The buttons that follow an answer. In browsers, the keyboard focus moves here when the previous button disappears.
 * Screen readers then read the correct answer first.
 */
function ResultActions({ children }: { children: ReactNode }) {
  // Undefined until an exercise exists. The group then has no label.
  const exercise = usePracticeSessionStore((session) => session.exerciseContext?.exercise)
  return (
    <View role="group" aria-label={exercise && getExerciseConfig(exercise).target} style={styles.result}>
      {children}
    </View>
  )
}

const Divider = () => (
  <AppText variant="bodyLabelL" style={styles.divider}>
    ·
  </AppText>
)

/**
 * Buttons and labels may both shrink, so that two long translations share the row and
 * `adjustsFontSizeToFit` has a limited width to fit the text into.
 */
const styles = StyleSheet.create({
  footer: { alignSelf: 'stretch', alignItems: 'center', gap: spacing[8] },
  // Empty space as high as the icon in a conversation's footer, so that the texts of both footers are at the same
  // height.
  icon: { width: FOOTER_ICON_SIZE, height: FOOTER_ICON_SIZE },
  text: { color: colors.content.inverse, textAlign: 'center' },
  button: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8], paddingHorizontal: spacing[8] },
  label: { flexShrink: 1 },
  result: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing[8], pointerEvents: 'box-none' },
  divider: { color: colors.content['inverse-secondary'] },
})

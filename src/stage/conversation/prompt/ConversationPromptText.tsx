/*
 * Shows a phrase with its romanization above, its translation below and a row of buttons, all
 * fitted into a given height. The state of both extra lines lives here, because the buttons
 * receive it while the `Unfold` views display it. Layout reports the unscaled height into a shared
 * value, from which the animated style derives the scale, so a new height needs no new render. The
 * buttons appear and disappear separately from the text.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, {
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import type { Voice } from '@/core/constants'
import { AppText } from '@/design/text/AppText'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { colors, spacing, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { usePlayAudio } from '@/voice/playback/usePlayAudio'
import { LanguageButtons } from '@/words/supporting/LanguageButtons'
import { Unfold } from '@/words/supporting/Unfold'
import { useSupportingLine } from '@/words/supporting/useSupportingLine'
import { WordInfoText } from '@/words/WordInfoText'

const FADE_MS = 110
const APPEAR_SPRING = { mass: 1, damping: 22, stiffness: 180 }
/**
 * Also the height of the button row, so that the two change together.
 */
const ICON_SIZE = 24

type Props = {
  text: string
  language: string
  voice: Voice
  /** Time for the previous text to fade out, in ms. */
  entranceDelay: number
  /**
   * Affects only the buttons. The text stays visible either way.
   */
  controlsVisible: boolean
  /** Everything shrinks until it fits into this height. */
  availableHeight: number
}

/**
 * A text that the learner should say, with its translation, romanization and audio. Use the text as `key`, so that an
 * old text fades out.
 */
export function ConversationPromptText({
  text,
  language,
  voice,
  entranceDelay,
  controlsVisible,
  availableHeight,
}: Props) {
  const { user } = useAuth()
  const source = { text, language, source: 'ConversationPromptText' }
  const translation = useSupportingLine('fetchTranslation', source)
  const romanization = useSupportingLine('fetchRomanization', source)
  const speech = usePlayAudio()
  const appearStyle = useAppearance(controlsVisible)
  const promptStyle = useLongWordStyle(text, typeScale.headingXl, 2 * spacing[24])
  const lineStyle = [textStyles.secondary, textStyles.centered]
  /** Without the scale, which does not change the layout. */
  const height = useSharedValue(0)
  // With a height of 400 and 300 available, the scale is 300 / 400 = 0.75. Before the first layout
  // the height is 0, which gives 1 and avoids a division by zero. An open line adds to the
  // measured height, so the scale follows.
  const fitStyle = useAnimatedStyle(() => ({
    transform: [{ scale: height.get() > availableHeight ? availableHeight / height.get() : 1 }],
  }))

  // The outer view fades and the inner one scales, which keeps the entrance and exit apart from
  // the style that fits the text. `box-none` lets touches pass through the empty areas.
  return (
    <Animated.View
      pointerEvents="box-none"
      entering={FadeIn.duration(FADE_MS).delay(entranceDelay)}
      exiting={FadeOut.duration(FADE_MS)}
    >
      <Animated.View
        pointerEvents="box-none"
        onLayout={(event) => height.set(event.nativeEvent.layout.height)}
        style={fitStyle}
      >
        <Unfold open={romanization.shown}>
          <AppText variant="bodyTextM" style={[lineStyle, styles.above]}>
            {romanization.value}
          </AppText>
        </Unfold>
        <View pointerEvents="box-none" style={styles.body}>
          <WordInfoText text={text} language={language} voice={voice} style={[promptStyle, styles.prompt]} />
        </View>
        <Unfold open={translation.shown}>
          <AppText variant="bodyTextM" style={[lineStyle, styles.below]}>
            {translation.value}
          </AppText>
        </Unfold>
        {user && (
          <Animated.View {...unreachableIf(!controlsVisible)} style={[styles.actions, appearStyle]}>
            <LanguageButtons
              text={text}
              language={language}
              voice={voice}
              translation={translation}
              romanization={romanization}
              speech={speech}
              size={ICON_SIZE}
            />
          </Animated.View>
        )}
      </Animated.View>
    </Animated.View>
  )
}

/** The buttons grow when the character has arrived in the header. */
function useAppearance(visible: boolean) {
  // Starts at its final value, so buttons that are visible at mount don't grow first.
  const appearance = useSharedValue(visible ? 1 : 0)
  useEffect(() => {
    // The spring goes slightly past 1, because its damping of 22 is below the critical value, 2 *
    // √180 ≈ 26.8. The way out uses timing, which can't overshoot 0 into a negative, mirrored
    // scale.
    appearance.set(visible ? withSpring(1, APPEAR_SPRING) : withTiming(0, { duration: FADE_MS }))
  }, [appearance, visible])
  return useAnimatedStyle(() => ({ opacity: appearance.get(), transform: [{ scale: appearance.get() }] }))
}

/**
 * `body` reserves two lines, so a prompt of one line takes the same height as a prompt of two.
 */
const styles = StyleSheet.create({
  actions: {
    height: ICON_SIZE,
    marginTop: spacing[16],
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[24],
  },
  body: {
    width: '100%',
    minHeight: 2 * typeScale.headingXl.lineHeight,
    justifyContent: 'center',
  },
  prompt: { color: colors.content.primary, textAlign: 'center' },
  above: { paddingBottom: spacing[8] },
  below: { paddingTop: spacing[8] },
})

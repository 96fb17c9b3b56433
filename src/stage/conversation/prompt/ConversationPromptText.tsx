import { useEffect, useState } from 'react'
import { StyleSheet, type TextStyle, View } from 'react-native'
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
import { AppText } from '@/design/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { useLongWordStyle } from '@/design/useLongWordStyle'
import { scaleTypography } from '@/platform/scaleTypography'
import { unreachableIf } from '@/platform/unreachableIf'
import { usePlayAudio } from '@/voice/usePlayAudio'
import { LanguageButtons } from '@/words/supporting/LanguageButtons'
import { Unfold } from '@/words/supporting/Unfold'
import { type SupportingLine, useSupportingLine } from '@/words/supporting/useSupportingLine'
import { WordInfoText } from '@/words/WordInfoText'

const FADE_MS = 110
const APPEAR_SPRING = { mass: 1, damping: 22, stiffness: 180 }
const ICON_SIZE = 24

type Props = {
  text: string
  language: string
  voice: Voice
  /** Time for the previous text to fade out, in ms. */
  entranceDelay: number
  controlsVisible: boolean
  /** The text shrinks until it fits into this height. Undefined: no limit. */
  availableHeight?: number
}

/**
 * A text that the learner should say, with its translation, romanization and audio. Needs a `key` for each text, which
 * resets the translation and the size.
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
  const [fullHeight, setFullHeight] = useState(0)
  const scale = availableHeight !== undefined && fullHeight > availableHeight ? availableHeight / fullHeight : 1
  const promptStyle = useLongWordStyle(text, typeScale.headingXl, 2 * spacing[24])
  const lineStyle = [scaleTypography(scale, typeScale.bodyTextM), textStyles.secondary, textStyles.centered]

  return (
    <Animated.View
      pointerEvents="box-none"
      entering={FadeIn.duration(FADE_MS).delay(entranceDelay)}
      exiting={FadeOut.duration(FADE_MS)}
    >
      <Unfold open={romanization.shown}>
        <AppText style={[lineStyle, styles.above]}>{romanization.value}</AppText>
      </Unfold>
      <View pointerEvents="box-none" style={styles.body}>
        <WordInfoText
          text={text}
          language={language}
          voice={voice}
          style={[scaleTypography(scale, promptStyle), styles.prompt]}
        />
      </View>
      <Unfold open={translation.shown}>
        <AppText style={[lineStyle, styles.below]}>{translation.value}</AppText>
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
      <FullSizeCopy
        text={text}
        promptStyle={promptStyle}
        romanization={romanization}
        translation={translation}
        hasActions={Boolean(user)}
        onHeight={setFullHeight}
      />
    </Animated.View>
  )
}

type FullSizeCopyProps = {
  text: string
  promptStyle: TextStyle
  romanization: SupportingLine
  translation: SupportingLine
  hasActions: boolean
  onHeight: (height: number) => void
}

/** An invisible copy of the prompt that does not shrink. Reports its height. */
function FullSizeCopy({ text, promptStyle, romanization, translation, hasActions, onHeight }: FullSizeCopyProps) {
  return (
    <View
      aria-hidden
      pointerEvents="none"
      style={styles.fullSizeCopy}
      onLayout={(event) => onHeight(event.nativeEvent.layout.height)}
    >
      {romanization.shown && <AppText style={[typeScale.bodyTextM, styles.above]}>{romanization.value}</AppText>}
      <View style={styles.body}>
        <AppText style={[promptStyle, styles.prompt]}>{text}</AppText>
      </View>
      {translation.shown && <AppText style={[typeScale.bodyTextM, styles.below]}>{translation.value}</AppText>}
      {hasActions && <View style={styles.actions} />}
    </View>
  )
}

/** The buttons grow when the character has arrived in the header. */
function useAppearance(visible: boolean) {
  const appearance = useSharedValue(visible ? 1 : 0)
  useEffect(() => {
    appearance.set(visible ? withSpring(1, APPEAR_SPRING) : withTiming(0, { duration: FADE_MS }))
  }, [appearance, visible])
  return useAnimatedStyle(() => ({ opacity: appearance.get(), transform: [{ scale: appearance.get() }] }))
}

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
  fullSizeCopy: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0 },
})

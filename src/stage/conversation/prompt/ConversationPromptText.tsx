import { useState } from 'react'
import { StyleSheet, type TextStyle, View } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { fetchRomanization, fetchTranslation } from '@/core/api/language'
import type { Voice } from '@/core/constants'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { useLongWordStyle } from '@/design/useLongWordStyle'
import { scaleTypography } from '@/platform/scaleTypography'
import { Unfold } from '@/words/supporting/Unfold'
import { useSupportingLine } from '@/words/supporting/useSupportingLine'
import { WordInfoText } from '@/words/WordInfoText'
import { PROMPT_ACTIONS_HEIGHT, PromptActions } from './PromptActions'

const FADE_MS = 110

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
export function ConversationPromptText({ text, language, voice, entranceDelay, availableHeight, ...props }: Props) {
  const { user } = useAuth()
  const { nativeLanguage } = useLocalization()
  const request = { text, language, nativeLanguage }
  const translation = useLine(() => fetchTranslation(request), 'fetchTranslation')
  const romanization = useLine(() => fetchRomanization(request), 'fetchRomanization')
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
        <PromptActions
          {...props}
          text={text}
          language={language}
          voice={voice}
          translation={translation}
          romanization={romanization}
        />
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
  romanization: PromptLine
  translation: PromptLine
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
      {hasActions && <View style={{ height: PROMPT_ACTIONS_HEIGHT }} />}
    </View>
  )
}

export type PromptLine = ReturnType<typeof useLine>

function useLine(fetch: () => Promise<string>, requestName: string) {
  const [value, setValue] = useState<string>()
  const [shown, setShown] = useState(false)
  const { loading, press } = useSupportingLine({
    value,
    shown,
    fetch,
    set: setValue,
    toggle: () => setShown((before) => !before),
    onFailure: (error) => captureError(`[ConversationPromptText] ${requestName} failed`, error),
  })
  return { value, shown, loading, press }
}

const styles = StyleSheet.create({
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

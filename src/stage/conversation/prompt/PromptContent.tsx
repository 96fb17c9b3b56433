/*
 * Shows one prompt with its supporting lines and buttons, in a type size that fits the available
 * height. An invisible full-size copy is laid out first and reports its height; the scale for the
 * visible text comes from that. Because the copy never uses the scale, shrinking the text can't
 * change the measurement and start a loop. The fade-in waits for this height, so the text isn't
 * seen at the wrong size. Both supporting lines keep their state here, shared by the buttons, the
 * visible text and the copy.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, type TextStyle, View } from 'react-native'
import { type SharedValue, withDelay, withTiming } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { fetchRomanization, fetchTranslation } from '@/core/api/language'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { colors, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { isTablet, typeScale } from '@/design/type'
import { useLongWordStyle } from '@/design/useLongWordStyle'
import { scaleTypography } from '@/platform/scaleTypography'
import type { usePlayAudio } from '@/voice/usePlayAudio'
import { Unfold } from '@/words/supporting/Unfold'
import { useSupportingLine } from '@/words/supporting/useSupportingLine'
import { WordInfoText } from '@/words/WordInfoText'
import type { PromptProps } from './ConversationPromptText'
import { PROMPT_ACTIONS_HEIGHT, PromptActions } from './PromptActions'

export const PROMPT_FADE_MS = 110

type Props = Omit<PromptProps, 'text'> & {
  text: string
  /** False while this text fades out, or is hidden. */
  isCurrent: boolean
  /**
   * Comes from the caller. This component only raises it to 1; it neither lowers it nor applies it
   * to a view.
   */
  opacity: SharedValue<number>
  speech: ReturnType<typeof usePlayAudio>
}

/** The content of one prompt. Each text gets a new component, which resets the translation and the size. */
export function PromptContent({ text, language, voice, isCurrent, opacity, ...props }: Props) {
  const { entranceDelay = 0, availableHeight } = props
  const { user } = useAuth()
  const { nativeLanguage } = useLocalization()
  const request = { text, language, nativeLanguage }
  const translation = useLine(() => fetchTranslation(request), 'fetchTranslation')
  const romanization = useLine(() => fetchRomanization(request), 'fetchRomanization')
  // 0 means that the copy has not been measured yet.
  const [fullHeight, setFullHeight] = useState(0)
  // Without `availableHeight` no copy is rendered, so there is nothing to wait for.
  const isMeasured = availableHeight === undefined || fullHeight > 0
  // A full height of 400 with 300 available gives 0.75. A prompt that fits keeps 1 and is never
  // enlarged. The factor goes into the type sizes and not into a transform, so the layout shrinks
  // too.
  const scale = availableHeight !== undefined && fullHeight > availableHeight ? availableHeight / fullHeight : 1
  // Stays unscaled, because the copy needs it in this form. The visible text scales it separately.
  const promptStyle = useLongWordStyle(text, typeScale.headingXl, 2 * spacing[24])
  const lineStyle = [scaleTypography(scale, typeScale.bodyTextM), textStyles.secondary, textStyles.centered]
  // The copy gets this too, so that it reserves space for the buttons only when they are there.
  const hasActions = !props.hideActions && Boolean(user)

  // When a supporting line opens later, `fullHeight` changes but `isMeasured` stays true, so the
  // fade doesn't start again.
  useEffect(() => {
    if (isCurrent && isMeasured) opacity.set(withDelay(entranceDelay, withTiming(1, { duration: PROMPT_FADE_MS })))
  }, [isCurrent, isMeasured, opacity, entranceDelay])

  return (
    <>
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
      {hasActions && (
        <PromptActions
          {...props}
          text={text}
          language={language}
          voice={voice}
          translation={translation}
          romanization={romanization}
        />
      )}
      {availableHeight !== undefined && (
        <FullSizeCopy
          text={text}
          promptStyle={promptStyle}
          romanization={romanization}
          translation={translation}
          hasActions={hasActions}
          onHeight={setFullHeight}
        />
      )}
    </>
  )
}

type FullSizeCopyProps = {
  text: string
  promptStyle: TextStyle
  romanization: PromptLine
  translation: PromptLine
  hasActions: boolean
  /**
   * Called again whenever the copy's layout changes, for example when a translation opens.
   */
  onHeight: (height: number) => void
}

/** An invisible copy of the prompt that does not shrink. Reports its height. */
function FullSizeCopy({ text, promptStyle, romanization, translation, hasActions, onHeight }: FullSizeCopyProps) {
  // Opacity 0 hides the copy but keeps its layout, and `aria-hidden` stops screen readers from
  // reading the prompt twice. The lines are rendered without `Unfold`, so their height counts as
  // soon as they are shown.
  return (
    <View
      aria-hidden
      pointerEvents="none"
      style={[styles.fullSizeCopy, isTablet && tabletStyles.contentColumn]}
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

/**
 * Holds the state of one supporting line and lets `useSupportingLine` drive it through callbacks.
 * `requestName` only labels the error report.
 */
function useLine(fetch: () => Promise<string>, requestName: string) {
  const [value, setValue] = useState<string>()
  // Separate from `value`, so hiding a line doesn't discard its text.
  const [shown, setShown] = useState(false)
  const { loading, press } = useSupportingLine({
    value,
    shown,
    fetch,
    set: setValue,
    // Uses the latest state, so a call from an older render still toggles correctly.
    toggle: () => setShown((before) => !before),
    onFailure: (error) => captureError(`[ConversationPromptText] ${requestName} failed`, error),
  })
  return { value, shown, loading, press }
}

/**
 * `fullSizeCopy` is absolute, so it takes no space in the prompt. `left` and `right` give it a
 * width, which decides where its lines wrap and thus the height it reports.
 */
const styles = StyleSheet.create({
  body: {
    width: '100%',
    minHeight: 2 * typeScale.headingXl.lineHeight,
    justifyContent: 'center',
  },
  prompt: { color: colors.content.primary, textAlign: 'center' },
  above: { paddingBottom: spacing[8] },
  below: { paddingTop: spacing[8] },
  fullSizeCopy: { position: 'absolute', top: 0, left: spacing[24], right: spacing[24], opacity: 0 },
})

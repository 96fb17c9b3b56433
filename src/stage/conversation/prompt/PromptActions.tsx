/*
 * Draws the row of buttons below a prompt, and animates it in and out as a whole. The caller owns
 * the state of the translation and romanization, because it displays those lines; here they are
 * only passed on to the buttons. Audio playback is held here instead, since no other part of the
 * prompt needs its status.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization, useNeedsTranslation } from '@/core/texts/useLocalization'
import { spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/unreachableIf'
import { usePlayAudio } from '@/voice/usePlayAudio'
import { ListenButton } from '@/words/ListenButton'
import { SupportingLineButton } from '@/words/supporting/SupportingLineButton'
import type { PromptLine } from './ConversationPromptText'

const ICON_SIZE = 24
const FADE_MS = 110
const APPEAR_SPRING = { mass: 1, damping: 22, stiffness: 180 }

/** Height of the buttons, including the margin above them. */
export const PROMPT_ACTIONS_HEIGHT = ICON_SIZE + spacing[16]

type Props = {
  text: string
  language: string
  voice: Voice
  controlsVisible: boolean
  translation: PromptLine
  romanization: PromptLine
}

/** The buttons to translate, romanize and hear a prompt. */
export function PromptActions({ text, language, voice, controlsVisible, ...props }: Props) {
  const { t } = useLocalization()
  // This check and the next one each remove only their own button. The listen button stays in both
  // cases.
  const needsTranslation = useNeedsTranslation(language)
  const isRomanizationEnabled = useRomanizationEnabled(language)
  const speech = usePlayAudio()
  const appearStyle = useAppearance(controlsVisible)

  // The outer view keeps its height while the inner one shrinks to 0, so hiding the buttons
  // doesn't move the layout.
  return (
    <View style={styles.row}>
      <Animated.View {...unreachableIf(!controlsVisible)} style={[styles.actions, appearStyle]}>
        {needsTranslation && (
          <SupportingLineButton
            icon="translate"
            label={t('accessibility.translate')}
            line={props.translation}
            shown={props.translation.shown}
            size={ICON_SIZE}
          />
        )}
        {isRomanizationEnabled && (
          <SupportingLineButton
            icon="textFormat"
            label={t('accessibility.romanize')}
            line={props.romanization}
            shown={props.romanization.shown}
            size={ICON_SIZE}
          />
        )}
        <ListenButton status={speech.status} size={ICON_SIZE} onPress={() => speech.playTTS(text, language, voice)} />
      </Animated.View>
    </View>
  )
}

function useAppearance(visible: boolean) {
  const appearance = useSharedValue(visible ? 1 : 0)
  useEffect(() => {
    // If `visible` changes midway, the new animation continues from the current value, so the
    // buttons don't jump.
    appearance.set(visible ? withSpring(1, APPEAR_SPRING) : withTiming(0, { duration: FADE_MS }))
  }, [appearance, visible])
  return useAnimatedStyle(() => ({ opacity: appearance.get(), transform: [{ scale: appearance.get() }] }))
}

/**
 * In `row`, `height` plus `marginTop` must equal `PROMPT_ACTIONS_HEIGHT`, which `PromptContent`
 * reserves when it measures a prompt. Change them together.
 */
const styles = StyleSheet.create({
  row: { height: ICON_SIZE, marginTop: spacing[16], alignItems: 'center' },
  actions: { flexDirection: 'row', alignItems: 'center', gap: spacing[24] },
})

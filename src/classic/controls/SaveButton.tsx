/*
 * Connects a bookmark icon to the saved state of a word. `useVocabSaveStatus` supplies the state,
 * the progress of the fade and the toggle, and this component turns them into an icon and a
 * pressed state for screen readers.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useVocabSaveStatus, type VocabSaveSource } from '@/words/useVocabSaveStatus'
import { classicColors } from './colors'
import { Ionicons } from './icons/Ionicons'

/**
 * `onPress` is left out because pressing toggles the saved state.
 */
type Props = Omit<ComponentProps<typeof PressableFeedback>, 'onPress'> & {
  vocab: InsertVocabItem
  source: VocabSaveSource
  size?: number
}

/** A bookmark button that saves or removes a word. The icon is filled if the word is saved. */
export function SaveButton({ vocab, source, size = 20, ...props }: Props) {
  const { t } = useLocalization()
  // Can be undefined while there is no active language. The hook receives it as it is.
  const language = useUserActiveLanguage()?.language
  const { saved, opacityProgress, toggleSave } = useVocabSaveStatus(vocab, language, source)
  // The filled icon lies exactly over the outline, which stays in place. Fading the top one is
  // enough to switch between the two, and both must have the same `size` to line up.
  const filledStyle = useAnimatedStyle(() => ({ opacity: opacityProgress.get() }))
  return (
    <PressableFeedback aria-label={t('vocab.save')} aria-pressed={saved} {...props} onPress={toggleSave}>
      <View>
        <Ionicons name="bookmark-outline" size={size} color={classicColors.grey} />
        <Animated.View style={[StyleSheet.absoluteFill, filledStyle]}>
          <Ionicons name="bookmark" size={size} color={classicColors.black} />
        </Animated.View>
      </View>
    </PressableFeedback>
  )
}

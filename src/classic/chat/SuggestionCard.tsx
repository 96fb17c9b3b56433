/*
 * Shows the suggestion held by `useSuggestion` as a prompt, with buttons to replace or close it.
 * The card keeps no state of its own: its buttons call the hook, and the changed suggestion comes
 * back through the props.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { ConversationPrompt } from '../conversation/ConversationPrompt'
import type { useSuggestion } from './useSuggestion'

type SuggestionCardProps = { suggestion: ReturnType<typeof useSuggestion>; language: string; voice: Voice }

/** Suggests an answer to the learner, who can request another suggestion or close the card. */
export function SuggestionCard({ suggestion, language, voice }: SuggestionCardProps) {
  const { t } = useLocalization()
  const { current, zoom, request, dismiss } = suggestion
  if (!current) return null
  // Compares with undefined because an empty text counts as loaded.
  const loading = current.text === undefined
  // The key gives each new text a fresh prompt, without state left from the previous one. The
  // animated view around it has no key and stays mounted, so its entrance does not play again. The
  // button for another suggestion is disabled while loading, which prevents overlapping requests
  // from this card, but closing still works.
  return (
    <Animated.View entering={zoom.entering} exiting={zoom.exiting} style={styles.card}>
      <ConversationPrompt
        key={current.text}
        text={current.text ?? ''}
        language={language}
        voice={voice}
        loading={loading}
        inlineExtraActions={
          <PressableFeedback
            aria-label={t('accessibility.another')}
            hitSlop={10}
            disabled={loading}
            onPress={() => void request({ randomize: true })}
          >
            <Ionicons name="repeat" size={24} color={classicColors.black} />
          </PressableFeedback>
        }
        rightAction={
          <PressableFeedback aria-label={t('accessibility.close')} hitSlop={10} onPress={dismiss}>
            <BulbOffIcon />
          </PressableFeedback>
        }
      />
    </Animated.View>
  )
}

function BulbOffIcon() {
  return (
    <View>
      <Ionicons name="bulb-outline" size={20} color={classicColors.grey} />
      <View style={styles.strike} />
    </View>
  )
}

/**
 * The strike is centred on the icon of size 20: across it runs from -2 to 22, and down from 9 to
 * 11, so its middle is at 10, 10. Another icon size needs other numbers.
 */
const styles = StyleSheet.create({
  card: { width: '100%' },
  strike: {
    position: 'absolute',
    top: 9,
    left: -2,
    width: 24,
    height: 2,
    backgroundColor: classicColors.grey,
    transform: [{ rotate: '45deg' }],
  },
})

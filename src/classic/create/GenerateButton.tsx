/*
 * Draws a pill button whose look and availability follow `isGenerating`, while the caller owns
 * that state and the request.
 */
import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { CircularLoader } from '../controls/CircularLoader'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

type GenerateButtonProps = { isGenerating: boolean; generate: () => void }

export function GenerateButton({ isGenerating, generate }: GenerateButtonProps) {
  const { t } = useLocalization()
  // Being disabled during a request keeps a second press from starting another one. Only the icon
  // gives way to the loader; the label stays, so the button still says what is going on.
  return (
    <PressableFeedback disabled={isGenerating} onPress={generate} style={styles.pill}>
      {isGenerating ? (
        <CircularLoader variant="tiny" />
      ) : (
        <Ionicons name="sparkles" size={14} color={classicColors.white} />
      )}
      <StyledText type="smallBold" color="white">
        {t('speak.chat.generate')}
      </StyledText>
    </PressableFeedback>
  )
}

/**
 * A radius far above half the height gives fully round ends at any text size.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 9999,
    backgroundColor: classicColors.black,
  },
})

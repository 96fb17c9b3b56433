import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

export function GenerateButton({ generate }: { generate: () => void }) {
  const { t } = useLocalization()
  return (
    <PressableFeedback onPress={generate} style={styles.pill}>
      <Ionicons name="sparkles" size={14} color={classicColors.white} />
      <StyledText type="smallBold" color="white">
        {t('speak.chat.generate')}
      </StyledText>
    </PressableFeedback>
  )
}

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

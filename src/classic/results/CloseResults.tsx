import Ionicons from '@expo/vector-icons/Ionicons'
import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { scaledFontSize } from '../controls/fonts'
import { useBackOrHome } from '../controls/useBackOrHome'

export function CloseResults() {
  const { t } = useLocalization()
  return (
    <PressableFeedback aria-label={t('accessibility.close')} onPress={useBackOrHome()} style={styles.close}>
      <Ionicons name="close" size={scaledFontSize(40)} />
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({ close: { alignSelf: 'flex-start', marginHorizontal: 16 } })

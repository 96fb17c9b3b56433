import { StyleSheet, View } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { StyledText } from '../controls/StyledText'
import { VocabList } from './VocabList'

const ICON = scaledFontSize(30)

export function Mastered() {
  const { t } = useLocalization()
  const { vocab, isLoaded } = useUserVocabStore()
  const mastered = vocab.filter((word) => word.mastered)
  return (
    <View style={styles.screen}>
      <PageTitle
        left={<BackButton />}
        right={
          <View style={styles.count}>
            {isLoaded && <StyledText type="bigMedium">{mastered.length}</StyledText>}
            <VocabIcon width={ICON} height={ICON} color={classicColors.black} />
          </View>
        }
        style={styles.title}
      >
        {t('vocab.mastered')}
      </PageTitle>
      <VocabList mastered vocab={mastered} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 8, paddingHorizontal: 16 },
  title: { marginBottom: 16 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})

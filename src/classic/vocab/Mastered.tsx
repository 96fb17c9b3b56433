/*
 * Filters the mastered words out of the shared vocabulary store and hands them to the common list
 * in its `mastered` mode. The title row shows their number beside an icon. Nothing is loaded here;
 * the screen displays what the store holds and follows its changes.
 */
import { StyleSheet, View } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { StyledText } from '../controls/StyledText'
import { VocabList } from './VocabList'

/**
 * Computed once when the module loads, so the icon keeps this size for the whole run of the app.
 */
const ICON_SIZE = scaledFontSize(30)

/** The screen that lists the mastered words. */
export function Mastered() {
  const { t } = useLocalization()
  const { vocab, isLoaded } = useUserVocabStore()
  // Filtering on each render keeps the count and the list in step: a word moved back to the saved
  // words leaves both at the same time. The count waits for `isLoaded`, since an unloaded store
  // could otherwise pass for a learner with 0 mastered words.
  const masteredWords = vocab.filter((word) => word.mastered)
  return (
    <View style={styles.screen}>
      <PageTitle
        left={<BackButton />}
        right={
          <View style={styles.count}>
            {isLoaded && <StyledText type="bigMedium">{masteredWords.length}</StyledText>}
            <VocabIcon width={ICON_SIZE} height={ICON_SIZE} color={classicColors.black} />
          </View>
        }
        style={styles.title}
      >
        {t('vocab.mastered')}
      </PageTitle>
      <VocabList mastered vocab={masteredWords} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 8, paddingHorizontal: 16 },
  title: { marginBottom: 16 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})

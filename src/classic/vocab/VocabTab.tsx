/*
 * Splits the vocabulary into two groups: the words still to learn fill the list, and the others
 * appear as a number on the link to their own screen. Both come from the same store, so a word
 * marked as mastered leaves the list and raises the number in one render. A focus hook triggers
 * the reload, and the tutor's picture follows a status hook of its own.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { StyledText } from '../controls/StyledText'
import { useOnFocus } from '../controls/useOnFocus'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { VocabList } from './VocabList'

/**
 * Evaluated once at module load and used for both sides of the icon.
 */
const ICON = scaledFontSize(25)

/** The Vocab tab: words that are not mastered yet, and above them the tutor, who reads them aloud. */
export function VocabTab() {
  const { t } = useLocalization()
  const router = useRouter()
  // With 12 loaded words of which 5 are mastered, the link shows 5 and the list receives the other
  // 7. Before loading is done the number is left out, so that no false 0 appears, and the list
  // shows its skeleton.
  const { vocab, isLoaded } = useUserVocabStore()
  const status = useBrimoVisualizerStatus()
  useOnFocus(reloadVocab)
  return (
    <View style={styles.screen}>
      <PressableFeedback onPress={() => router.navigate('/mastered')} style={styles.mastered}>
        <VocabIcon width={ICON} height={ICON} color={classicColors.black} />
        <StyledText>{t('vocab.mastered')}</StyledText>
        {isLoaded && <StyledText type="bold">{vocab.filter(({ mastered }) => mastered).length}</StyledText>}
        <Ionicons name="chevron-forward" size={18} />
      </PressableFeedback>
      <View style={styles.tutor}>
        <BrimoVisualizer minimizeHeight size={200} status={status} />
      </View>
      <VocabList vocab={vocab.filter(({ mastered }) => !mastered)} />
    </View>
  )
}

/**
 * Reads the stores at the moment of the call instead of through hooks, so it can live outside the
 * component, keeps one identity across renders and sees the current account and language. Without
 * a user or an active language it does nothing and the store keeps its contents.
 */
function reloadVocab() {
  const language = getUserActiveLanguage()?.language
  if (useAuth.getState().user && language) void useUserVocabStore.getState().loadVocab(language)
}

/**
 * The width is capped at 640 and centred for wide screens, with the same limits as the mastered
 * screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: 16 },
  mastered: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 8, padding: 4 },
  tutor: { alignItems: 'center' },
})

/*
 * Fills the place of the vocabulary list when it has no words. The mastered variant is a plain
 * explanation, because words get there from the saved list and not by direct entry. The saved
 * variant offers two ways to get words: start speaking, or add some through `onAdd`, which the
 * parent connects to its own sheet.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { BlueButton } from '../controls/BlueButton'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { RoundActionButton } from '../controls/RoundActionButton'
import { StyledText } from '../controls/StyledText'

export function NoVocab({ mastered, onAdd }: { mastered: boolean; onAdd: () => void }) {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  // This hook has to run before the early return below, because React needs the same hooks in the
  // same order on every render, also if `mastered` changes. The result is used in the saved
  // variant alone, as a parameter of its description.
  const language = getLanguageInSentence(useUserActiveLanguage()?.language ?? '')
  if (mastered) {
    return (
      <View style={styles.empty}>
        <StyledText type="smallTitle">{t('vocab.mastered.empty')}</StyledText>
        <StyledText style={styles.centered}>{t('vocab.mastered.description')}</StyledText>
      </View>
    )
  }
  // The speaking button uses `replace`, not `push`, so the current route is exchanged instead of
  // staying underneath in the history.
  return (
    <View style={styles.empty}>
      <Ionicons name="bookmark" size={30} />
      <StyledText type="smallTitle">{t('vocab.saved.empty')}</StyledText>
      <StyledText style={styles.centered}>{t('vocab.saved.description', { language })}</StyledText>
      <View style={styles.buttons}>
        <BlueButton
          small
          rightIcon={<Ionicons name="arrow-forward" size={20} color={classicColors.white} />}
          onPress={() => router.replace('/(authenticated)/(tabs)')}
        >
          {t('speak.startSpeaking')}
        </BlueButton>
        <RoundActionButton
          color={classicColors['light-grey']}
          textColor={classicColors.black}
          icon={<Ionicons name="add" size={22} />}
          onPress={onAdd}
        >
          {t('vocab.add')}
        </RoundActionButton>
      </View>
    </View>
  )
}

/**
 * `flex: 1` with centring on both axes puts the message in the middle of the free space. The
 * buttons stretch against that centring, so they take the full width.
 */
const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 16 },
  centered: { textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 10, marginTop: 12 },
})

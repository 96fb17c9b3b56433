/*
 * Draws the first step of the sheet: a topic field, a note that names the language, and a link to
 * entering words by hand. It keeps no state of its own: typed text goes up through `setTopic` and
 * returns as `topic`. The footer button and the keyboard's done key both end in
 * `onSubmitGenerate`, and neither requires a topic.
 */
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { useSheetFooter, useSheetHeader } from '@/design/sheet/sheetSlots'
import { AppText } from '@/design/text/AppText'
import { AppTextInput } from '@/design/text/AppTextInput'
import { colors, radius, spacing, textStyles } from '@/design/tokens'

/**
 * The parent owns the topic because this view is unmounted as soon as the next step shows, and
 * that step needs the text.
 */
type Props = {
  topic: string
  setTopic: (topic: string) => void
  onClose: () => void
  onSubmitGenerate: () => void
  onSwitchToCustom: () => void
}

/** Asks for a topic. It is optional: without one, the server generates common words. */
export function GenerateView({ topic, setTopic, onClose, onSubmitGenerate, onSwitchToCustom }: Props) {
  const { t, getLanguageInSentence } = useLocalization()
  // The view also renders without an active language. The note then looks up the name for an empty
  // string.
  const language = useUserActiveLanguage()?.language ?? ''
  useSheetHeader(
    <BottomSheetHeader key="topic" title={t('vocab.add')} body={t('vocab.add.question')} onClose={onClose} />,
    [t],
  )
  // `onPress` is not among the dependencies, so the footer may hold a callback from an earlier
  // render. The callback must therefore not read values that change, such as the topic. The one
  // from the sheet only sets the step.
  useSheetFooter(<BottomSheetFooter buttonLabel={t('vocab.add.generate')} onPress={onSubmitGenerate} />, [t])
  return (
    <>
      <AppTextInput
        variant="bodyTextL"
        value={topic}
        onChangeText={setTopic}
        onSubmitEditing={({ nativeEvent }) => {
          // Takes the text from the event and stores it before the step changes, so that the next
          // view starts with what was in the field on submit, even if `topic` from this render is
          // older.
          setTopic(nativeEvent.text)
          onSubmitGenerate()
        }}
        placeholder={t('vocab.add.placeholder')}
        returnKeyType="done"
        autoCorrect
        style={styles.input}
      />
      <View style={styles.callout}>
        <AppText variant="bodyTextM" style={textStyles.primary}>
          {t('new.vocab.add.note', { language: getLanguageInSentence(language) })}
        </AppText>
      </View>
      <PressableFeedback hitSlop={spacing[16]} onPress={onSwitchToCustom} style={styles.link}>
        <AppText variant="bodyLabelL" style={textStyles.brand}>
          {t('vocab.add.custom')}
        </AppText>
      </PressableFeedback>
    </>
  )
}

const styles = StyleSheet.create({
  input: {
    padding: spacing[16],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.overlay,
    color: colors.content.primary,
  },
  callout: { padding: spacing[16], borderRadius: radius.small, backgroundColor: colors.surfaces.user },
  link: { alignSelf: 'center', marginTop: spacing[8] },
})

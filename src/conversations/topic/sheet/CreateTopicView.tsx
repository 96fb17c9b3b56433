/*
 * Shows a controlled text field and a submit button. The text and the `submitting` flag belong to
 * the parent, which gets the untrimmed text with each edit.
 */
import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/press/Button'
import { AppTextInput } from '@/design/text/AppTextInput'
import { colors, radius, spacing } from '@/design/tokens'

/**
 * Applies to the raw text, so spaces at the ends count too, although the button ignores them when
 * it checks for an empty text.
 */
const MAX_TEXT_LENGTH = 2000

type Props = {
  text: string
  onChangeText: (text: string) => void
  /**
   * Locks both the field and the button, so the text on screen stays the one that was sent.
   */
  submitting: boolean
  onSubmit: () => void
}

/** A text field for a topic of the learner's own. */
export function CreateTopicView({ text, onChangeText, submitting, onSubmit }: Props) {
  const { t } = useLocalization()
  return (
    <>
      <AppTextInput
        autoFocus
        multiline
        variant="bodyTextL"
        aria-label={t('new.chat.customTopic.title')}
        placeholder={t('new.chat.customTopic.placeholder')}
        maxLength={MAX_TEXT_LENGTH}
        editable={!submitting}
        value={text}
        onChangeText={onChangeText}
        style={styles.input}
      />
      <Button size="large" disabled={submitting || text.trim() === ''} onPress={onSubmit}>
        {t(submitting ? 'new.chat.customTopic.creating' : 'new.chat.customTopic.create')}
      </Button>
    </>
  )
}

/**
 * `textAlignVertical` matters on Android, which would otherwise center the text vertically in the
 * tall field.
 */
const styles = StyleSheet.create({
  input: {
    minHeight: 160,
    padding: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.background.subtle,
    color: colors.content.primary,
    textAlignVertical: 'top',
  },
})

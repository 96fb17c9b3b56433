/*
 * Shows a list of suggested words in a bottom sheet, where each can be saved to the learner's
 * vocabulary. The parent owns the ref and supplies the words, while the saved state comes from
 * `useVocabSave`, so the sheet keeps no state of its own. Both the close button and the footer
 * button dismiss it through that same ref.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'
import { useVocabSave } from '@/words/useVocabSave'
import { VocabListItem } from '@/words/VocabListItem'

type Props = {
  /**
   * An object ref, not a callback ref, because this component also reads `current` to dismiss the
   * sheet.
   */
  ref: RefObject<BottomSheetHandle | null>
  /**
   * May be empty, in which case a message replaces the list.
   */
  words: InsertVocabItem[]
  language: string | null | undefined
}

/** The words that the tutor suggests for a lesson or a roleplay. */
export function CustomConversationWordBankSheet({ ref, words, language }: Props) {
  const { t } = useLocalization()
  const dismiss = () => void ref.current?.dismiss()
  // `toggle` must only be reached through `saveIfNew`: calling it for a saved word would go
  // against the rule below.
  const { isSaved, toggle } = useVocabSave(language, 'word_bank')
  // Words can be saved here, but not removed. The vocabulary screen does that.
  const saveIfNew = (word: InsertVocabItem) => !isSaved(word) && toggle(word)
  // Rows are keyed by position, so React ties any state inside a row to its place in the list.
  // Words added at the end leave the earlier rows alone, but a word inserted before them would
  // take over the state of the row that was there.
  return (
    <BottomSheet
      ref={ref}
      scrollable
      maxHeightRatio={0.85}
      header={
        <BottomSheetHeader
          title={t('new.conversation.wordBank.title')}
          body={t('new.conversation.wordBank.body')}
          onClose={dismiss}
        />
      }
      footer={<BottomSheetFooter buttonLabel={t('new.conversation.keepGoing')} onPress={dismiss} />}
    >
      {words.length === 0 ? (
        <AppText variant="bodyTextM" style={[textStyles.secondary, styles.empty]}>
          {t('new.conversation.wordBank.empty')}
        </AppText>
      ) : (
        <View style={styles.words}>
          {words.map((word, index) => (
            <VocabListItem
              // biome-ignore lint/suspicious/noArrayIndexKey: the list may contain a word twice
              key={index}
              word={word.text}
              translation={word.translation}
              language={language}
              colour="subtle"
              saved={isSaved(word)}
              onSave={() => saveIfNew(word)}
            />
          ))}
        </View>
      )}
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  words: { gap: spacing[8] },
  empty: { textAlign: 'center', paddingVertical: spacing[40] },
})

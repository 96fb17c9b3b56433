import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetFooter } from '@/design/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { spacing, textStyles } from '@/design/tokens'
import { VocabListItem } from '@/words/VocabListItem'

export type WordBankItem = { word: string; translation: string; saved?: boolean }

type Props = {
  ref?: Ref<BottomSheetHandle>
  items: WordBankItem[]
  language: string | null | undefined
  onToggleSave: (item: WordBankItem) => void
}

/** The words that the tutor offers in a lesson or a roleplay. */
export function CustomConversationWordBankSheet({ ref, items, language, onToggleSave }: Props) {
  const { t } = useLocalization()
  const sheet = useRef<BottomSheetHandle>(null)
  const dismiss = () => void sheet.current?.dismiss()
  useImperativeHandle(ref, () => sheet.current!)
  return (
    <BottomSheet
      ref={sheet}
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
      {items.length === 0 ? (
        <AppText variant="bodyTextM" style={[textStyles.secondary, styles.empty]}>
          {t('new.conversation.wordBank.empty')}
        </AppText>
      ) : (
        <View style={styles.words}>
          {items.map((item) => (
            <VocabListItem
              key={item.word}
              word={item.word}
              translation={item.translation}
              language={language}
              colour="subtle"
              saved={item.saved}
              onSave={() => onToggleSave(item)}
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

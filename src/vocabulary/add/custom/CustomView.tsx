/*
 * Turns what the learner types or says into rows of words and saves the translated ones.
 * `useCustomWords` supplies the rows, the text field's state and the dictation for `draft`; the
 * input pill feeds it, and the list below shows the result. `useSaveWords` works on the same rows
 * and the same `draft`, and gets `onClose` so that it can close the sheet after saving. The header
 * and footer are not in the returned tree but go to the sheet through its slot hooks.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { useSheetFooter, useSheetHeader } from '@/design/sheet/sheetSlots'
import { AppText } from '@/design/text/AppText'
import { colors, layoutStyles, radius, spacing, textStyles } from '@/design/tokens'
import { WordLines } from '@/words/WordLines'
import { useCustomWords } from '../../stream/useCustomWords'
import type { CustomWord, WordDraft } from '../../stream/wordDraft'
import { useSaveWords } from '../useSaveWords'
import { RESERVED_WIDTH, ROW_ENTRANCE, SpeakWordButton } from '../WordParts'
import { RecordingInputPill } from './RecordingInputPill'

type Props = { draft: WordDraft; onBack: () => void; onClose: () => void }

/** Lets the learner add their own words and phrases. */
export function CustomView({ draft, onBack, onClose }: Props) {
  const { t, nativeLanguage, getLanguageInSentence } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  const { words, removeWord, text, setText, submitText, dictation, isReconnecting } = useCustomWords(draft)
  // `count` covers only rows that have a `vocab`. With three rows and one still waiting for its
  // translation it is 2, and those two are saved; with waiting rows alone it is 0 and the save
  // button is disabled.
  const { save, count, isSaving } = useSaveWords('add_custom', words, draft, onClose)
  useSheetHeader(
    <BottomSheetHeader
      key="custom"
      title={t('vocab.add')}
      body={t('vocab.add.custom.instructions', {
        language: getLanguageInSentence(language),
        nativeLanguage: getLanguageInSentence(nativeLanguage),
      })}
      onBack={onBack}
      onClose={onClose}
    />,
    [t, language],
  )
  // `words` is listed beside `count` because the rows can change while the count does not: if one
  // translated word is removed and another gets its translation, the count is still 1.
  useSheetFooter(
    <BottomSheetFooter
      key="custom"
      buttonLabel={t('vocab.save.count', { count })}
      buttonDisabled={count === 0 || isSaving}
      onPress={() => void save()}
    />,
    [t, words, count, isSaving],
  )
  // Rows are keyed by `_tempId`, so a row that keeps its id is updated in place when its
  // translation arrives, and the entrance animation does not play a second time.
  return (
    <>
      <RecordingInputPill
        isReconnecting={isReconnecting}
        dictation={dictation}
        text={text}
        setText={setText}
        onSubmit={submitText}
      />
      <View style={styles.list}>
        {words.map((word) => (
          <Animated.View key={word._tempId} entering={ROW_ENTRANCE}>
            <WordRow word={word} onListen={dictation.stop} onRemove={() => removeWord(word._tempId)} />
          </Animated.View>
        ))}
      </View>
    </>
  )
}

type WordRowProps = {
  word: CustomWord
  /** Stops the recording before a word is played, because iPhones play nothing while the microphone is open. */
  onListen: () => void
  onRemove: () => void
}

/**
 * While `vocab` is missing, the row shows the entered text with an ellipsis and offers no listen
 * button. After that it shows and speaks `vocab.text`, with a fallback text if the translation is
 * null. The word can be removed in both states.
 */
function WordRow({ word: { text, vocab }, onListen, onRemove }: WordRowProps) {
  const { t } = useLocalization()
  return (
    <View style={styles.row}>
      {vocab ? (
        <>
          <SpeakWordButton word={vocab.text} onListen={onListen} />
          <WordLines
            reservedWidth={RESERVED_WIDTH}
            word={vocab.text}
            translation={vocab.translation ?? t('vocab.translation.missing')}
          />
        </>
      ) : (
        <AppText variant="bodyLabelL" numberOfLines={1} style={[layoutStyles.flex1, textStyles.disabled]}>
          {text}…
        </AppText>
      )}
      <PressableFeedback aria-label={t('common.delete')} hitSlop={spacing[16]} onPress={onRemove}>
        <Icon name="close" color={colors.content.secondary} />
      </PressableFeedback>
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: spacing[8] },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    padding: spacing[16],
    borderRadius: radius.small,
    backgroundColor: colors.background.subtle,
  },
})

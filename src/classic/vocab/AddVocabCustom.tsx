/*
 * Lets the learner collect words by typing or dictating, lists them and offers to save them.
 * `useCustomWords` supplies the words, the typed text and the dictation, all based on the draft
 * that the parent passes in, and the save button gets the same draft. The row at the top shows one
 * of three things: a reconnecting notice, the dictation or the text field. A word is listed at
 * once with only its text, and becomes a full row when its `vocab` is there.
 */
import { useEffect, useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useCustomWords } from '@/vocabulary/stream/useCustomWords'
import type { CustomWord, WordDraft } from '@/vocabulary/stream/wordDraft'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { PulsingCircle } from '../controls/PulsingCircle'
import { Reconnecting } from '../controls/Reconnecting'
import { SheetTextInput } from '../controls/SheetTextInput'
import { StyledText } from '../controls/StyledText'
import { RecordingButton } from '../controls/talk/RecordingButton'
import { VocabRow, VocabRowContent } from '../words/VocabRowContent'
import { AddHeader } from './AddHeader'
import { SaveWordsButton } from './SaveWordsButton'
import { SheetList } from './SheetList'

/**
 * The height is fixed and does not follow the number of words, so the save button below stays in
 * place as words are added or removed.
 */
const LIST_HEIGHT = 300
/** Height of the list while the learner types on a phone, so that the keyboard does not cover the button below it. */
const LIST_HEIGHT_ABOVE_KEYBOARD = 150

/**
 * The draft belongs to the parent, which keeps it while this step is not on screen.
 */
type AddVocabCustomProps = { draft: WordDraft; closeModal: () => void; onBack: () => void }

/** The learner types or dictates words in either language. The server adds the translations and other details. */
export function AddVocabCustom({ draft, closeModal, onBack }: AddVocabCustomProps) {
  const { t, nativeLanguage, getLanguageInSentence } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  // Reconnecting takes precedence over the dictation in the top row, and the text field appears
  // only when neither applies. The field is controlled: its content is `text`, and each change
  // goes through `setText`.
  const { words, removeWord, text, setText, submitText, dictation, isReconnecting } = useCustomWords(draft)
  // Kept here and not in the input, because the focus of the field decides the height of the list.
  const [isInputFocused, setIsInputFocused] = useState(false)
  // On a phone the list shrinks from 300 to 150 when the field gets the focus, and grows back when
  // the focus is lost. On the web it stays at 300 either way.
  const listHeight = isInputFocused && Platform.OS !== 'web' ? LIST_HEIGHT_ABOVE_KEYBOARD : LIST_HEIGHT
  return (
    <>
      <AddHeader title={t('vocab.add')} onBack={onBack} />
      <View style={styles.input}>
        {isReconnecting ? (
          <Reconnecting />
        ) : dictation.isOn ? (
          <DictationRow isPreparing={dictation.isPreparing} onStop={dictation.stop} />
        ) : (
          <WordInput
            text={text}
            setText={setText}
            onSubmit={submitText}
            onSpeak={() => void dictation.start()}
            onFocusChange={setIsInputFocused}
          />
        )}
      </View>
      <View style={{ height: listHeight }}>
        {words.length === 0 ? (
          <View style={styles.empty}>
            <StyledText style={styles.centered}>
              {t('vocab.add.custom.instructions', {
                language: getLanguageInSentence(language),
                nativeLanguage: getLanguageInSentence(nativeLanguage),
              })}
            </StyledText>
          </View>
        ) : (
          <SheetList
            data={words}
            keyExtractor={({ _tempId }) => _tempId}
            renderItem={(word, index) => (
              <WordRow
                word={word}
                isFirst={index === 0}
                isLast={index === words.length - 1}
                onPlay={dictation.stop}
                onRemove={() => removeWord(word._tempId)}
              />
            )}
          />
        )}
      </View>
      <SaveWordsButton rows={words} draft={draft} source="add_custom" closeModal={closeModal} />
    </>
  )
}

type WordInputProps = {
  text: string
  setText: (text: string) => void
  /**
   * Takes the text as an argument, because its two callers have different sources: the keyboard
   * passes the text of its own event, and the add button passes the current `text`.
   */
  onSubmit: (text: string) => void
  onSpeak: () => void
  /**
   * Must be the same function in every render. It is a dependency of the effect below, so a new
   * function would run the cleanup and report a lost focus while the learner is still typing. A
   * state setter, as passed here, meets this.
   */
  onFocusChange: (isFocused: boolean) => void
}

/**
 * One place beside the field serves two buttons: add when there is text, and the microphone when
 * the field is empty. Dictation can therefore start only from an empty field. With
 * `submitBehavior` set to "submit", the field keeps the focus after a word is entered, so the next
 * one can be typed straight away.
 */
function WordInput({ text, setText, onSubmit, onSpeak, onFocusChange }: WordInputProps) {
  // The effect below does nothing on mount and only returns a cleanup, which reports the lost
  // focus when the field goes away. This happens, for example, when the dictation row replaces it.
  // Without it the list would stay at its reduced height.
  const { t } = useLocalization()
  // A field that is removed while it has the focus does not call `onBlur`.
  useEffect(() => () => onFocusChange(false), [onFocusChange])
  return (
    <>
      <SheetTextInput
        autoCorrect
        autoCapitalize="none"
        value={text}
        onChangeText={setText}
        // The keyboard can submit before `text` has its last letters.
        onSubmitEditing={({ nativeEvent }) => onSubmit(nativeEvent.text)}
        onFocus={() => onFocusChange(true)}
        onBlur={() => onFocusChange(false)}
        submitBehavior="submit"
        returnKeyType="done"
        placeholder={t('vocab.add.custom.placeholder')}
        style={styles.text}
      />
      {text ? (
        <PressableFeedback aria-label={t('common.add')} hitSlop={12} onPress={() => onSubmit(text)}>
          <Ionicons name="add-circle" size={30} color={classicColors.primary} />
        </PressableFeedback>
      ) : (
        <PressableFeedback aria-label={t('accessibility.speak')} hitSlop={12} onPress={onSpeak}>
          <Ionicons name="mic" size={30} color="#838383" />
        </PressableFeedback>
      )}
    </>
  )
}

/**
 * Replaces the text field while the dictation is on. `isPreparing` switches the symbol and the
 * label together, and the stop button works in both phases.
 */
function DictationRow({ isPreparing, onStop }: { isPreparing: boolean; onStop: () => void }) {
  const { t } = useLocalization()
  return (
    <>
      {isPreparing ? <PulsingCircle color={classicColors.primary} containerSize={30} /> : <RecordingButton size={30} />}
      <StyledText style={styles.text}>
        {t(isPreparing ? 'vocab.practice.preparing' : 'vocab.practice.listening')}
      </StyledText>
      <PressableFeedback hitSlop={12} onPress={onStop}>
        <StyledText color="primary">{t('vocab.practice.stop')}</StyledText>
      </PressableFeedback>
    </>
  )
}

/**
 * `isFirst` and `isLast` come from the position in the list. With a single word, both are true.
 */
type WordRowProps = {
  word: CustomWord
  isFirst: boolean
  isLast: boolean
  /**
   * Called before a word is read aloud. Stops the dictation, because iPhones play no audio while the microphone is
   * on.
   */
  onPlay: () => void
  /**
   * Takes no argument: the list has already bound it to the temporary id of the word, which is
   * also the key of the row.
   */
  onRemove: () => void
}

/**
 * Only a row with `vocab` gets `onPlay`. A pending row passes it to nothing, so it cannot stop the
 * dictation.
 */
function WordRow({ word: { text, vocab }, onPlay, onRemove, isFirst, isLast }: WordRowProps) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  // Built once for both kinds of row, so a word can also be removed while its details are still
  // pending.
  const removeButton = (
    <PressableFeedback aria-label={t('common.delete')} onPress={onRemove} style={styles.remove}>
      <Ionicons name="close" size={20} color={classicColors['dark-grey']} />
    </PressableFeedback>
  )
  // The details have arrived. A translation that is null or undefined is replaced by a notice,
  // while any other value is kept. The replacement goes into a copy, so the word in the list keeps
  // its missing translation.
  if (vocab) {
    return (
      <VocabRowContent
        vocab={{ ...vocab, translation: vocab.translation ?? t('vocab.translation.missing') }}
        language={language}
        voice={voice}
        isFirst={isFirst}
        isLast={isLast}
        onPlay={onPlay}
        rightComponent={removeButton}
      />
    )
  }
  // Until then, the row shows the word as it was entered, with loading dots behind it.
  return (
    <VocabRow isFirst={isFirst} isLast={isLast}>
      <View style={styles.pending}>
        <View style={styles.pendingWord}>
          <StyledText numberOfLines={1} style={styles.pendingText}>
            {text}
          </StyledText>
          <LoadingDots size={6} />
        </View>
        {/* Reserves the line of the translation. If the row grew later, its animation would stretch it. */}
        <StyledText type="small"> </StyledText>
      </View>
      {removeButton}
    </VocabRow>
  )
}

/**
 * The pending word may shrink, so a long one is cut off on its single line and the dots stay
 * visible. The pending block has no padding on the right, because the remove button beside it
 * brings 16 of its own. The minimum height of the input row limits how much the list moves when
 * the field, the dictation and the reconnecting notice replace each other.
 */
const styles = StyleSheet.create({
  input: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  text: { flex: 1 },
  empty: { flex: 1, justifyContent: 'center' },
  centered: { textAlign: 'center' },
  remove: { padding: 16 },
  pending: { flex: 1, padding: 16, paddingRight: 0 },
  pendingWord: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pendingText: { flexShrink: 1 },
})

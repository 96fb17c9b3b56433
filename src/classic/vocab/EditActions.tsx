/*
 * Lets the learner act on a group of chosen words through two round buttons, one for deletion and
 * one for the change between saved and mastered. A press on a button does no more than present its
 * modal through a ref. The change to the vocabulary store starts once the modal's confirm action
 * runs, and `onDone` follows so that the parent can leave its edit mode. The parent owns the
 * selection and passes it in as ids, and `mastered` tells which of the two lists the words come
 * from.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { classicColors } from '../controls/colors'
import { getHalfWidthStyle } from '../controls/getHalfWidthStyle'
import { Ionicons } from '../controls/icons/Ionicons'
import { RoundActionButton } from '../controls/RoundActionButton'

type EditActionsProps = { selection: number[]; mastered: boolean; onDone: () => void }

/** Buttons that delete the selected words, or move them between saved and mastered. Both ask for confirmation first. */
export function EditActions({ selection, mastered, onDone }: EditActionsProps) {
  const { t } = useLocalization()
  const deletionModal = useRef<ActionModalHandle>(null)
  const moveModal = useRef<ActionModalHandle>(null)
  // The store is read with `getState()` because the handler needs just the action, so this
  // component does not subscribe to the vocabulary. `selection` goes to the store before `onDone`
  // runs, since `onDone` lets the parent clear it. The promise is not awaited, so edit mode ends
  // at once.
  function deleteWords() {
    void useUserVocabStore.getState().deleteVocab(selection)
    onDone()
  }
  // The new value is the opposite of the list the words are in: from the mastered list `{
  // mastered: false }` is written, from the saved list `{ mastered: true }`.
  function moveWords() {
    void useUserVocabStore.getState().updateVocab(selection, { mastered: !mastered })
    onDone()
  }
  const count = selection.length
  // With an empty selection both buttons are disabled, so neither modal can be opened for 0 words.
  const disabled = count === 0
  const deleteLabel = t('common.delete')
  const moveLabel = t(mastered ? 'vocab.practice.learning' : 'vocab.practice.mastered')
  // The style is computed from both labels together and given to both buttons, so the pair keeps
  // matching widths whatever the length of the translations.
  const halfWidthStyle = getHalfWidthStyle('bold', [deleteLabel, moveLabel])
  return (
    <View style={styles.row}>
      <RoundActionButton
        disabled={disabled}
        color={classicColors['light-red']}
        textColor={classicColors.red}
        icon={<Ionicons name="trash-outline" size={20} color={classicColors.red} />}
        onPress={() => deletionModal.current?.present()}
        style={halfWidthStyle}
      >
        {deleteLabel}
      </RoundActionButton>
      <RoundActionButton
        disabled={disabled}
        color={classicColors.primary}
        icon={<Ionicons name={mastered ? 'repeat' : 'checkmark'} size={20} color={classicColors.white} />}
        onPress={() => moveModal.current?.present()}
        style={halfWidthStyle}
      >
        {moveLabel}
      </RoundActionButton>
      <ActionModal
        ref={deletionModal}
        cancel
        title={`❌ ${t('vocab.delete.title')}`}
        actionText={t('common.confirm')}
        actionFunction={deleteWords}
      >
        {renderBoldText(t('vocab.delete.message', { count }), { centered: true })}
      </ActionModal>
      <ActionModal
        ref={moveModal}
        cancel
        title={mastered ? `↩️ ${t('vocab.moveToSaved.title')}` : `✅ ${t('vocab.markMastered.title')}`}
        actionText={t('common.confirm')}
        actionFunction={moveWords}
      >
        {renderBoldText(t(mastered ? 'vocab.moveToSaved.message' : 'vocab.markMastered.message', { count }), {
          centered: true,
        })}
      </ActionModal>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
})

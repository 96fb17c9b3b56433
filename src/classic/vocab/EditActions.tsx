import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useOneAtATime } from '@/design/useOneAtATime'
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
  const deletion = useConfirmation(() => {
    void useUserVocabStore.getState().deleteVocab(selection)
    onDone()
  })
  const move = useConfirmation(() => {
    void useUserVocabStore.getState().updateVocab(selection, { mastered: !mastered })
    onDone()
  })
  const count = selection.length
  const disabled = count === 0
  const deleteLabel = t('common.delete')
  const moveLabel = t(mastered ? 'vocab.practice.learning' : 'vocab.practice.mastered')
  const halfWidthStyle = getHalfWidthStyle('bold', [deleteLabel, moveLabel])
  return (
    <View style={styles.row}>
      <RoundActionButton
        disabled={disabled}
        color={classicColors['light-red']}
        textColor={classicColors.red}
        icon={<Ionicons name="trash-outline" size={20} color={classicColors.red} />}
        onPress={deletion.ask}
        style={halfWidthStyle}
      >
        {deleteLabel}
      </RoundActionButton>
      <RoundActionButton
        disabled={disabled}
        color={classicColors.primary}
        icon={<Ionicons name={mastered ? 'repeat' : 'checkmark'} size={20} color={classicColors.white} />}
        onPress={move.ask}
        style={halfWidthStyle}
      >
        {moveLabel}
      </RoundActionButton>
      <ActionModal {...deletion.modal} cancel title={`❌ ${t('vocab.delete.title')}`} actionText={t('common.confirm')}>
        {renderBoldText(t('vocab.delete.message', { count }), { centered: true })}
      </ActionModal>
      <ActionModal
        {...move.modal}
        cancel
        title={mastered ? `↩️ ${t('vocab.moveToSaved.title')}` : `✅ ${t('vocab.markMastered.title')}`}
        actionText={t('common.confirm')}
      >
        {renderBoldText(t(mastered ? 'vocab.moveToSaved.message' : 'vocab.markMastered.message', { count }), {
          centered: true,
        })}
      </ActionModal>
    </View>
  )
}

/** `onConfirmed` is called after the modal has closed. */
function useConfirmation(onConfirmed: () => void) {
  const ref = useRef<ActionModalHandle>(null)
  const confirm = useOneAtATime(async () => {
    await ref.current?.dismiss()
    onConfirmed()
  })
  return {
    ask: () => ref.current?.present(),
    modal: { ref, actionFunction: () => void confirm() },
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
})

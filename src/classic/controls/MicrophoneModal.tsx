/*
 * Fills an `ActionModal` with translated texts. The `ref` goes straight to that modal, so the
 * owner of the ref controls it and no state is kept here. The result of opening the settings is
 * discarded, so nothing here reacts to it.
 */
import type { Ref } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { openMicrophoneSettings } from '@/platform/sound/microphonePermission'
import { ActionModal, type ActionModalHandle } from './ActionModal'
import { renderBoldText } from './boldText'

/** Explains that a conversation needs the microphone, and opens the settings. */
export function MicrophoneModal({ ref }: { ref: Ref<ActionModalHandle> }) {
  const { t } = useLocalization()
  return (
    <ActionModal
      ref={ref}
      title={`🎙️ ${t('speak.microphone.permission.title')}`}
      actionText={t('settings.system.open')}
      actionFunction={() => void openMicrophoneSettings()}
    >
      {renderBoldText(t('speak.microphone.permission.message'), { centered: true })}
    </ActionModal>
  )
}

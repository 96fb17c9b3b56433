import { type RefObject, useEffect } from 'react'
import { onReturnToApp } from '@/core/onReturnToApp'
import { useLocalization } from '@/core/texts/useLocalization'
import {
  getMicrophonePermissionStatus,
  openMicrophoneSettings,
  watchMicrophonePermission,
} from '@/platform/microphonePermission'
import { ActionModal, type ActionModalHandle } from './ActionModal'
import { renderBoldText } from './boldText'

/** Explains that a conversation needs the microphone, and opens the settings. Closes once the permission is granted. */
export function MicrophoneModal({ ref }: { ref: RefObject<ActionModalHandle | null> }) {
  const { t } = useLocalization()
  useEffect(() => {
    async function closeOnceAllowed() {
      const permission = await getMicrophonePermissionStatus().catch(() => undefined)
      if (permission?.granted) ref.current?.dismiss()
    }
    const stopWatching = watchMicrophonePermission(closeOnceAllowed)
    const stopListening = onReturnToApp(closeOnceAllowed) // the learner may come back from the settings
    return () => {
      stopWatching()
      stopListening()
    }
  }, [])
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

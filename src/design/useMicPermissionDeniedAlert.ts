import { useLocalization } from '@/core/texts/useLocalization'
import { showAlert } from '@/platform/alert'
import { openMicrophoneSettings } from '@/platform/microphonePermission'

type MicPermissionDeniedAlert = {
  title: string
  message: string
  onCancel?: () => void
  /** Called at once, not when the learner comes back. */
  afterOpenSettings?: () => void
  cancelable?: boolean
}

/** Gives a function that tells the learner that the microphone is blocked and offers the system settings. */
export function useMicPermissionDeniedAlert() {
  const { t } = useLocalization()
  return ({ title, message, onCancel, afterOpenSettings, cancelable = true }: MicPermissionDeniedAlert) =>
    showAlert(
      title,
      message,
      [
        { text: t('common.cancel'), style: 'cancel', onPress: onCancel },
        {
          text: t('settings.system.open'),
          onPress: () => {
            void openMicrophoneSettings()
            afterOpenSettings?.()
          },
        },
      ],
      { cancelable },
    )
}

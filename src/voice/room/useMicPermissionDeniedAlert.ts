import { useLocalization } from '@/core/texts/useLocalization'
import { showAlert } from '@/platform/dialogs/alert'
import { openMicrophoneSettings } from '@/platform/sound/microphonePermission'

type MicPermissionDeniedAlert = {
  title: string
  message: string
  onCancel?: () => void
  /** Called as soon as the settings open, not when the learner returns. */
  afterOpenSettings?: () => void
  cancelable?: boolean
}

/**
 * Returns a function that shows an alert about the blocked microphone, with a button that opens the system settings.
 */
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

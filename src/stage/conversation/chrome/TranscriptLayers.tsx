import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { TranscriptCarrier } from '../../transcript/TranscriptCarrier'
import { TranscriptContent } from '../../transcript/TranscriptContent'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import type { ChromeProps } from './ChromeProps'

/** Mounting the transcript earlier would make the opening animation of the conversation stutter. */
const MOUNT_DELAY_MS = 800

/** The transcript, and the white card that covers it while it is closed. */
export function TranscriptLayers({
  chrome,
  overshootSettle,
}: {
  chrome: ChromeProps
  overshootSettle: SharedValue<number>
}) {
  const { t } = useLocalization()
  const { phase, progress, closeTranscript } = useTranscriptMorph()
  // React to touches only when the transcript is fully open. Otherwise, in browsers, the tap that opens it would also
  // press what appears under the finger.
  const open = phase === 'open'
  const isMounted = useDelayedValue(true, MOUNT_DELAY_MS, { first: false })
  if (!isMounted) return null

  return (
    <>
      <View {...unreachableIf(!open)} style={StyleSheet.absoluteFill}>
        <SpokenTitle>{t('speak.transcript.title')}</SpokenTitle>
        <TranscriptContent
          progress={progress}
          language={chrome.isInNativeLanguage ? undefined : chrome.api.promptLanguage}
          voice={chrome.api.promptVoice}
          onCancelOngoingResponse={chrome.api.cancelOngoingResponse}
        />
      </View>
      <TranscriptCarrier
        progress={progress}
        overshootSettle={overshootSettle}
        onPress={closeTranscript}
        pressEnabled={open}
      />
    </>
  )
}

import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { SpokenTitle } from '@/design/SpokenTitle'
import { unreachableIf } from '@/platform/unreachableIf'
import { TranscriptCarrier } from '../../transcript/TranscriptCarrier'
import { TranscriptContent } from '../../transcript/TranscriptContent'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import type { ChromeProps } from './ChromeProps'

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
  const mounted = useStagedMount()

  return (
    <>
      {mounted === 'all' && (
        <View {...unreachableIf(!open)} style={StyleSheet.absoluteFill}>
          <SpokenTitle>{t('speak.transcript.title')}</SpokenTitle>
          <TranscriptContent
            progress={progress}
            language={chrome.isInNativeLanguage ? undefined : chrome.api.promptLanguage}
            voice={chrome.api.promptVoice}
            onCancelOngoingResponse={chrome.api.cancelOngoingResponse}
          />
        </View>
      )}
      {mounted !== 'none' && (
        <TranscriptCarrier
          progress={progress}
          overshootSettle={overshootSettle}
          onPress={closeTranscript}
          pressEnabled={open}
        />
      )}
    </>
  )
}

/**
 * Mounts the card some time after the conversation, and the transcript two frames later. Mounting them earlier would
 * make the opening animation stutter.
 */
function useStagedMount() {
  const [mounted, setMounted] = useState<'none' | 'card' | 'all'>('none')
  useEffect(() => {
    let frame = 0
    const timer = setTimeout(() => {
      setMounted('card')
      frame = requestAnimationFrame(() => {
        frame = requestAnimationFrame(() => setMounted('all'))
      })
    }, MOUNT_DELAY_MS)
    return () => {
      clearTimeout(timer)
      cancelAnimationFrame(frame)
    }
  }, [])
  return mounted
}

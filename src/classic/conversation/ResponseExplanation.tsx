/*
 * Requests an explanation when it is mounted and collects the streamed pieces in state. Until the
 * first piece arrives, a skeleton stands in for the text. After that, the answer being explained
 * can be played back above the growing explanation.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Voice } from '@/core/constants'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import type { ConversationApi } from '@/voice/ConversationApi'
import { streamExplanation } from '@/voice/socket/streamExplanation'
import { ModalContentWithTitle } from '../controls/ModalContentWithTitle'
import { SkeletonBlock } from '../controls/SkeletonBlock'
import { StyledMarkdown } from '../controls/StyledMarkdown'
import { TextPlayback } from '../words/TextPlayback'

/** Height and width of each placeholder line. */
const PLACEHOLDER_LINES = [
  [32, '84%'],
  [55, '100%'],
  [29, '86%'],
  [50, '74%'],
  [38, '69%'],
  [44, '94%'],
  [56, '70%'],
  [51, '92%'],
  [35, '85%'],
  [40, '100%'],
] as const

type ResponseExplanationProps = {
  conv: ConversationApi
  language: string
  voice: Voice
  closeModal: () => void
}

/** Asks the tutor to explain its last answer, and shows the explanation while it is being written. */
export function ResponseExplanation({ conv, language, voice, closeModal }: ResponseExplanationProps) {
  const { t } = useLocalization()
  const { requestExplain, livekit } = conv
  const { onData } = livekit
  // The answer as it was when the request was made, so later turns don't change what is played
  // back.
  const [explained, setExplained] = useState('')
  const [explanation, setExplanation] = useState('')
  // The function returned by `streamExplanation` is the effect's cleanup. `onData` and
  // `requestExplain` must keep their identity between renders: a new one would send another
  // request, and its pieces would be appended to the text already shown.
  useEffect(() => {
    const { requestId, prevResponse } = requestExplain()
    setExplained(prevResponse)
    return streamExplanation(onData, requestId, {
      // The updater form is needed because this callback outlives the render that created it, and
      // would otherwise append to an outdated text.
      onText: (piece) => setExplanation((text) => text + piece),
      onFailure: () =>
        useClassicToastStore
          .getState()
          .showError('speak.conversation.help.explanation', 'error.common.generic.message'),
    })
  }, [onData, requestExplain])

  // An empty explanation counts as not yet loaded.
  return (
    <ModalContentWithTitle title={t('speak.conversation.help.explanation')} closeModal={closeModal}>
      {explanation ? (
        <View style={styles.explanation}>
          <TextPlayback text={explained} language={language} voice={voice} />
          <StyledMarkdown>{explanation}</StyledMarkdown>
        </View>
      ) : (
        <SkeletonBlock layout={PLACEHOLDER_LINES.map(([height, width]) => ({ type: 'bar', height, width }))} />
      )}
    </ModalContentWithTitle>
  )
}

const styles = StyleSheet.create({ explanation: { gap: 16 } })

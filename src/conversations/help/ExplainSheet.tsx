/*
 * Shows the tutor's last message again with an explanation of it, in a bottom sheet. Opening the
 * sheet starts a request through `useExplanation`, and the body is drawn from whatever that hook
 * holds at the moment. Dismissing the sheet stops playback and cancels the request, so the two
 * belong together with `open`.
 */
import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { colors, spacing } from '@/design/tokens'
import { TranscriptBubble } from '@/stage/transcript/TranscriptBubble'
import type { ConversationApi } from '@/voice/ConversationApi'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { ListenButton } from '@/words/ListenButton'
import { ExplanationText } from './explain/ExplanationText'
import { type Explanation, useExplanation } from './explain/useExplanation'

export type ExplainSheetHandle = {
  /** Asks the tutor to explain its last message, and shows the explanation. */
  open: () => void
  dismiss: () => void
}

export function ExplainSheet({ ref, conv }: { ref: Ref<ExplainSheetHandle>; conv: ConversationApi }) {
  const { t } = useLocalization()
  const sheet = useRef<BottomSheetHandle>(null)
  const { explanation, request, cancel } = useExplanation(conv)
  const dismiss = () => void sheet.current?.dismiss()
  // Without a dependency list, React renews this handle after every render, so `open` checks the
  // status of the latest render.
  useImperativeHandle(ref, () => ({
    open() {
      if (conv.status === 'IDLE') return // the conversation ended while the help sheet was closing
      // Starts before the sheet is presented and isn't awaited, so the sheet doesn't wait for the
      // explanation.
      request()
      sheet.current?.present()
    },
    dismiss,
  }))
  return (
    <BottomSheet
      ref={sheet}
      scrollable
      maxHeightRatio={0.85}
      header={<BottomSheetHeader title={t('speak.conversation.help.explanation')} onClose={dismiss} />}
      footer={<BottomSheetFooter buttonLabel={t('common.gotIt')} onPress={dismiss} />}
      onDismiss={() => {
        // The reply may still be playing when the sheet closes.
        interruptPlayback()
        cancel()
      }}
    >
      {explanation && <ExplanationBody {...explanation} />}
    </BottomSheet>
  )
}

/**
 * There are three cases. With an empty `text` and no failure, only the tutor's message is visible.
 * A failure shows the error and hides any text. Otherwise the explanation fades in once, when its
 * view is mounted, and text that grows later doesn't restart the fade.
 */
function ExplanationBody({ reply, text, failed }: Explanation) {
  const { t } = useLocalization()
  return (
    <View style={styles.body}>
      <TranscriptBubble type="brimo" footer={<PlayReply {...reply} />}>
        {reply.text}
      </TranscriptBubble>
      {failed && <TranscriptBubble type="userIncorrect">{t('error.common.generic.message')}</TranscriptBubble>}
      {!failed && text !== '' && (
        <Animated.View entering={FadeIn.duration(280)}>
          <ExplanationText>{text}</ExplanationText>
        </Animated.View>
      )}
    </View>
  )
}

function PlayReply({ text, language, voice }: Explanation['reply']) {
  // The button is enabled only in the `DEFAULT` status, so a second press can't start the same
  // message again while the first is in progress.
  const { playTTS, status } = usePlayAudio()
  return (
    <ListenButton
      status={status}
      size={20}
      color={colors.content.primary}
      disabled={status !== PlayingStatus.DEFAULT}
      onPress={() => playTTS(text, language, voice)}
      style={styles.play}
    />
  )
}

const styles = StyleSheet.create({
  body: { gap: spacing[16] },
  play: { alignSelf: 'flex-start', marginTop: spacing[8] },
})

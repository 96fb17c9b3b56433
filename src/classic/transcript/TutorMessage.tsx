/*
 * Shows one message of the tutor: a bubble with the text, a report menu beside it and a row of
 * tools below it. The state of the translation and the romanization is created in the message
 * component, because the tools switch these lines on while the bubble displays them. As long as
 * the text is empty, the bubble holds loading dots, and neither the menu nor the tools are
 * rendered. Nothing can therefore be translated, played or reported before there is text.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { flagAIResponse } from '@/core/api/conversations'
import { captureWarning } from '@/core/report'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization, useNeedsTranslation } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { showActionSheet } from '@/platform/dialogs/actionSheet'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { type SupportingLine, useSupportingLine } from '@/words/supporting/useSupportingLine'
import { CircularLoader } from '../controls/CircularLoader'
import { classicColors } from '../controls/colors'
import { Divider } from '../controls/Divider'
import { fontStyles } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { SegmentedText } from '../words/SegmentedText'
import type { MessageProps } from './MessageProps'

/** Width of the margins, the padding and the menu beside a message. */
const RESERVED_WIDTH = 190

export function TutorMessage(props: MessageProps) {
  const { t } = useLocalization()
  const { message, language, voice, lookupSegments, addGreyBorder } = props
  const { text } = message
  // Both supporting lines work from the same text and language. Their results are separate, so
  // both can be shown at once, with the romanization above the translation.
  const source = { text, language, source: 'transcript' }
  const translation = useSupportingLine('fetchTranslation', source)
  const romanization = useSupportingLine('fetchRomanization', source)
  // Runs for an empty text as well, since a hook may not be skipped in some renders.
  const textStyle = useLongWordStyle(text, fontStyles.body, RESERVED_WIDTH)
  return (
    <View style={styles.message}>
      <StyledText type="label">{t('common.brimo')}</StyledText>
      <View style={styles.line}>
        <View style={[styles.bubble, addGreyBorder && styles.greyBorder]}>
          {text ? (
            <>
              <SegmentedText segments={lookupSegments(text)} language={language} voice={voice} style={textStyle}>
                {text}
              </SegmentedText>
              {romanization.shown && <LineBelow>{romanization.value}</LineBelow>}
              {translation.shown && <LineBelow>{translation.value}</LineBelow>}
            </>
          ) : (
            <LoadingDots size={8} color={classicColors.grey} />
          )}
        </View>
        {text !== '' && <ReportMenu {...props} />}
      </View>
      {text !== '' && <Tools {...props} translation={translation} romanization={romanization} />}
    </View>
  )
}

/**
 * The text may be undefined, as a supporting line need not have a value. The divider is drawn in
 * that case too.
 */
function LineBelow({ children }: { children: string | undefined }) {
  return (
    <>
      <Divider small />
      <StyledText type="small">{children}</StyledText>
    </>
  )
}

/**
 * The two lines are passed in and not requested here again, so that a press on a tool changes the
 * same state that the bubble reads.
 */
type ToolProps = MessageProps & { translation: SupportingLine; romanization: SupportingLine }

/**
 * The translate and romanize buttons depend on the language of the conversation, while the listen
 * button is always there. With neither of the first two, the row holds one button, still aligned
 * to the right by the style.
 */
function Tools({ language, voice, addGreyBorder, message: { text }, translation, romanization }: ToolProps) {
  const { t } = useLocalization()
  const needsTranslation = useNeedsTranslation(language)
  const isRomanizationEnabled = useRomanizationEnabled(language)
  const { playTTS, status } = usePlayAudio()
  return (
    <View style={styles.tools}>
      {needsTranslation && (
        <Tool
          label={t('accessibility.translate')}
          icon={<Ionicons name="language" size={16} />}
          onPress={translation.press}
          loading={translation.loading}
          open={translation.shown}
          addGreyBorder={addGreyBorder}
        />
      )}
      {isRomanizationEnabled && (
        <Tool
          label={t('accessibility.romanize')}
          icon={<Ionicons name="text" size={16} />}
          onPress={romanization.press}
          loading={romanization.loading}
          open={romanization.shown}
          addGreyBorder={addGreyBorder}
        />
      )}
      <Tool
        label={t('accessibility.listen')}
        icon={<Ionicons name="refresh" size={16} />}
        onPress={() => playTTS(text, language, voice)}
        loading={status === PlayingStatus.LOADING}
        addGreyBorder={addGreyBorder}
      />
    </View>
  )
}

/**
 * The first two tools open and close a line, and the third one plays audio. They share this shape,
 * and `open` tells them apart.
 */
type ToolButtonProps = {
  label: string
  icon: ReactNode
  onPress: () => void
  loading: boolean
  /**
   * Left out for the listen button, which has no open state. `aria-pressed` is then undefined, so
   * screen readers do not announce that button as a toggle.
   */
  open?: boolean
  addGreyBorder: boolean
}

/**
 * While loading, the spinner takes the place of the icon inside a button of fixed size, so the row
 * does not shift. The style for an open tool comes last in the list, because its background must
 * override the white one of the basic style.
 */
function Tool({ label, icon, onPress, loading, open, addGreyBorder }: ToolButtonProps) {
  return (
    <PressableFeedback
      aria-label={label}
      aria-pressed={open}
      onPress={onPress}
      style={[styles.tool, addGreyBorder && styles.greyBorder, open && styles.openTool]}
    >
      {loading ? <CircularLoader variant="tiny" color={classicColors.black} /> : icon}
    </PressableFeedback>
  )
}

function ReportMenu({ message: { text }, convoId, mode }: MessageProps) {
  const { t } = useLocalization()
  async function openAIResponseMenu() {
    // The two indexes refer to positions in `options`: 0 is the report and 1 is cancel. Adding or
    // moving an option means changing them, and the comparison below, as well.
    const choice = await showActionSheet({
      options: [t('speak.transcript.report'), t('common.cancel')],
      destructiveButtonIndex: 0,
      cancelButtonIndex: 1,
    })
    // Only the report option goes on. Any other result, such as 1 for cancel, ends here without a
    // request.
    if (choice !== 0) return
    // Catching the error here keeps the promise from rejecting. That matters because the press
    // handler discards the promise with `void`, so nobody else would handle a failure.
    await flagAIResponse(text, convoId, mode).catch((error) =>
      captureWarning('[openAIResponseMenu] Failed to flag AI response', error),
    )
  }
  return (
    <PressableFeedback aria-label={t('accessibility.menu')} hitSlop={8} onPress={() => void openAIResponseMenu()}>
      <Ionicons name="ellipsis-vertical" size={18} color={classicColors.grey} />
    </PressableFeedback>
  )
}

/**
 * The bubble may shrink, so long text wraps instead of pushing the menu out of the line. The right
 * margin of the tools is the icon size plus the gap of the line, 18 + 8 = 26, which ends the tools
 * at the right edge of the bubble. A change to either number has to be made in the margin too.
 */
const styles = StyleSheet.create({
  message: { alignSelf: 'flex-start', gap: 6, maxWidth: '80%' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bubble: {
    flexShrink: 1,
    gap: 8,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 20,
    backgroundColor: classicColors.white,
  },
  greyBorder: { borderWidth: 1, borderColor: classicColors['light-grey-3'] },
  tools: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginRight: 26 },
  tool: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: classicColors.white,
  },
  openTool: { backgroundColor: classicColors['light-grey-2'] },
})

/*
 * Draws a word and its translation as one row of a bordered list. `VocabRow` supplies only the
 * frame, and `VocabRowContent` puts a pressable area between two optional side components into it.
 * A tap calls `onPlay` and then `playTTS`, whose `status` disables the area and drives the icon.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Voice } from '@/core/constants'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { classicColors } from '../controls/colors'
import { fontStyles } from '../controls/fonts'
import { PressableHighlightFeedback } from '../controls/PressableHighlightFeedback'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from './PlaybackIcon'

type VocabRowProps = { isFirst?: boolean; isLast?: boolean; children: ReactNode }

/** The container of a row. The first and the last row have rounded corners. */
export function VocabRow({ isFirst, isLast, children }: VocabRowProps) {
  return <View style={[styles.row, isFirst && styles.first, isLast && styles.last]}>{children}</View>
}

type VocabRowContentProps = Omit<VocabRowProps, 'children'> & {
  vocab: Pick<InsertVocabItem, 'text' | 'translation'>
  language: string
  voice: Voice
  leftComponent?: ReactNode
  rightComponent?: ReactNode
  volumeIconPosition?: 'left' | 'right'
  /** Called before the word is read aloud. */
  onPlay?: () => void
}

/** A word and its translation. A tap reads the word aloud. */
export function VocabRowContent({
  vocab,
  language,
  voice,
  leftComponent,
  rightComponent,
  volumeIconPosition = 'right',
  onPlay,
  isFirst,
  isLast,
}: VocabRowContentProps) {
  const { playTTS, status } = usePlayAudio()
  const wordStyle = useLongWordStyle(vocab.text, fontStyles.body, RESERVED_WIDTH)
  // Called even without a translation, because hooks must not be called conditionally.
  const translationStyle = useLongWordStyle(vocab.translation ?? '', fontStyles.small, RESERVED_WIDTH)
  const isIconLeft = volumeIconPosition === 'left'
  const icon = <PlaybackIcon status={status} size={isIconLeft ? 24 : 20} />
  // `onPlay` runs first, so the caller can react before the speech is requested. The pressable
  // area brings its own side padding only where no component stands beside it: with just a
  // `rightComponent`, it has 16 on the left and 0 on the right.
  return (
    <VocabRow isFirst={isFirst} isLast={isLast}>
      {leftComponent}
      <PressableHighlightFeedback
        disabled={status !== PlayingStatus.DEFAULT}
        onPress={() => {
          onPlay?.()
          void playTTS(vocab.text, language, voice)
        }}
        style={[styles.word, { paddingLeft: leftComponent ? 0 : PADDING, paddingRight: rightComponent ? 0 : PADDING }]}
      >
        {isIconLeft && icon}
        <View style={styles.texts}>
          <View style={styles.spoken}>
            <StyledText style={[wordStyle, styles.text]}>{vocab.text}</StyledText>
            {!isIconLeft && icon}
          </View>
          {vocab.translation && (
            <StyledText color="dark-grey" style={translationStyle}>
              {vocab.translation}
            </StyledText>
          )}
        </View>
      </PressableHighlightFeedback>
      {rightComponent}
    </VocabRow>
  )
}

/**
 * Must stay above the styles, which read it as soon as the module loads.
 */
const PADDING = 16
/** Width of the icons, the padding and the screen's margins beside a word. */
const RESERVED_WIDTH = 150

/**
 * A row draws its top and side borders but no bottom one, so the top border of the next row is the
 * single line between them. Only the last row closes the list: three rows make four horizontal
 * lines, three tops and one bottom. A row that stands alone needs both `isFirst` and `isLast` to
 * get its bottom border and four round corners.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderBottomWidth: 0,
    borderColor: classicColors['light-grey-3'],
    backgroundColor: classicColors.white,
  },
  first: { borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  last: { borderBottomWidth: 1, borderBottomLeftRadius: 20, borderBottomRightRadius: 20 },
  word: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: PADDING },
  texts: { flex: 1 },
  spoken: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flexShrink: 1, minWidth: 0 },
})

/*
 * Connects SegmentedText to the word sheet. While useWordInfoPress returns undefined,
 * SegmentedText shows the same words without links, so the text can be read but not tapped.
 */
import type { Voice } from '@/core/constants'
import { SegmentedText, type SegmentedTextProps } from './SegmentedText'
import { useWordInfoPress } from './WordInfoProvider'

type Props = Pick<SegmentedTextProps, 'text' | 'language' | 'variant' | 'style'> & { voice: Voice }

/** A text whose words open a sheet that explains them. */
export function WordInfoText({ text, language, variant, style, voice }: Props) {
  const onWordPress = useWordInfoPress(language, voice)
  return <SegmentedText text={text} language={language} variant={variant} style={style} onWordPress={onWordPress} />
}

/*
 * Shows the head of the sheet for a word: the word itself, a speaker button, and lines with its
 * translation, romanization and tags. All of these come from one query, so until it has data the
 * title is empty and the button is absent.
 */
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/usePlayAudio'
import { SpeakerIcon } from '../SpeakerIcon'
import type { WordInfoArgs } from '../WordInfoProvider'
import { useVocabMetadataQuery } from './useVocabMetadataQuery'

export function WordInfoHeader({ args, onClose }: { args: WordInfoArgs; onClose: () => void }) {
  const { data } = useVocabMetadataQuery(args.word, args.language, args.context)
  const romanized = useRomanizationEnabled(args.language)
  // Parts that are missing are undefined, and the romanization is false if it is switched off. The
  // filter below keeps only strings, so neither leaves a line. Two tags such as "noun" and
  // "formal" share one line, "noun, formal".
  const lines = [data?.translation, romanized && data?.romanization, data?.tags?.join(', ')]
  return (
    <BottomSheetHeader
      title={data?.text ?? ''}
      body={lines.filter((line) => typeof line === 'string')}
      titleAccessory={data && <WordSpeaker word={data.text} args={args} />}
      onClose={onClose}
    />
  )
}

function WordSpeaker({ word, args }: { word: string; args: WordInfoArgs }) {
  const { t } = useLocalization()
  // The button is disabled until the status is back at its default, so a second press cannot start
  // the word again meanwhile.
  const { playTTS, status } = usePlayAudio()
  return (
    <PressableFeedback
      aria-label={t('accessibility.listen')}
      disabled={status !== PlayingStatus.DEFAULT}
      hitSlop={spacing[8]}
      onPress={() => playTTS(word, args.language, args.voice)}
    >
      <SpeakerIcon status={status} size={24} color={colors.content.primary} />
    </PressableFeedback>
  )
}

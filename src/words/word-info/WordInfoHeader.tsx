/*
 * Builds the header of the word sheet from the same query as the body: the word as title, its
 * details as lines below, and a button that speaks it. Until the data arrives, the title is empty
 * and there are no lines and no button, but the sheet can already be closed.
 */
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { colors } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { ListenButton } from '../ListenButton'
import { useVocabMetadataQuery } from './useVocabMetadataQuery'
import type { WordInfoArgs } from './WordInfoArgs'

export function WordInfoHeader({ args, onClose }: { args: WordInfoArgs; onClose: () => void }) {
  const { t } = useLocalization()
  const { data } = useVocabMetadataQuery(args.word, args.language, args.context)
  const isRomanizationEnabled = useRomanizationEnabled(args.language)
  // Stays undefined while loading, so the text for a missing translation appears only when the
  // loaded data has none.
  const translation = data && (data.translation ?? t('vocab.translation.missing'))
  // Lines that don't apply become undefined, null or false here, and the string filter below drops
  // them.
  const lines = [translation, isRomanizationEnabled && data?.romanization, data?.tags?.join(', ')]
  return (
    <BottomSheetHeader
      title={data?.text ?? ''}
      body={lines.filter((line) => typeof line === 'string')}
      titleAccessory={data && <SpeakWordButton word={data.text} args={args} />}
      onClose={onClose}
    />
  )
}

/**
 * Speaks the text from the loaded data, which may differ from the tapped word. As a separate
 * component, it sets up playback only once there is something to play.
 */
function SpeakWordButton({ word, args }: { word: string; args: WordInfoArgs }) {
  const { playTTS, status } = usePlayAudio()
  return (
    <ListenButton
      status={status}
      size={24}
      color={colors.content.primary}
      disabled={status !== PlayingStatus.DEFAULT}
      onPress={() => playTTS(word, args.language, args.voice)}
    />
  )
}

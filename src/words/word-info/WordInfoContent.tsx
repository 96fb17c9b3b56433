/*
 * Fills the body of the word sheet: the example sentence, which can be played, and the button that
 * saves the word. The metadata query supplies both, and its result is turned into the vocabulary
 * item that `useVocabSaveStatus` checks and saves. Until there is data, the button stays disabled.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useToastStore } from '@/core/stores/useToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { SkeletonBar } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { SpeakerIcon } from '../SpeakerIcon'
import { useVocabSaveStatus } from '../useVocabSaveStatus'
import { useVocabMetadataQuery } from './useVocabMetadataQuery'
import type { WordInfoArgs } from './WordInfoArgs'

export function WordInfoContent({ args }: { args: WordInfoArgs }) {
  const { t } = useLocalization()
  const { user } = useAuth()
  // Uses the same arguments as `WordInfoHeader`, so both read one cached result and one request
  // serves them.
  const { data, isPending, isError } = useVocabMetadataQuery(args.word, args.language, args.context)
  // While loading, the tapped word stands in, because the save hook needs an item on every render.
  // Once loaded, `data.text` replaces it, so if the two differ, the saved state is looked up again
  // for the new text.
  const word: InsertVocabItem = {
    text: data?.text ?? args.word,
    type: 'word',
    translation: data?.translation ?? null,
    romanization: data?.romanization ?? null,
    tags: data?.tags ?? null,
    usage_context: data?.contextSentence ?? null,
    usage_context_translation: data?.contextTranslation ?? null,
  }
  const { saved, toggleSave } = useVocabSaveStatus(word, args.language, 'word_info_sheet')

  // Runs as an effect so that the toast appears once when the query fails, not on every render.
  // `getState` avoids subscribing this component to the toast store.
  useEffect(() => {
    if (isError) useToastStore.getState().showError('error.vocab.load.message')
  }, [isError])

  // After a failure neither the skeleton nor the sentence is shown, only the disabled button. A
  // word without a sentence shows just the button, enabled if there is a user.
  return (
    <>
      {isPending && <SkeletonBar width="100%" height={96} />}
      {data?.contextSentence && (
        <SentenceRow sentence={data.contextSentence} translation={data.contextTranslation} args={args} />
      )}
      <Button size="large" variant={saved ? 'secondary' : 'primary'} disabled={!data || !user} onPress={toggleSave}>
        {t(saved ? 'vocab.save.success' : 'vocab.save')}
      </Button>
    </>
  )
}

type SentenceRowProps = { sentence: string; translation: string | null; args: WordInfoArgs }

/** The sentence in which the word was tapped. A tap plays it. */
function SentenceRow({ sentence, translation, args }: SentenceRowProps) {
  // The row is disabled unless the status is `DEFAULT`, so a second tap can't start the sentence
  // again while the first is still being handled.
  const { playTTS, status } = usePlayAudio()
  return (
    <PressableFeedback
      disabled={status !== PlayingStatus.DEFAULT}
      onPress={() => playTTS(sentence, args.language, args.voice)}
      style={styles.sentence}
    >
      <View style={styles.texts}>
        <AppText variant="bodyTextL" style={{ color: colors.content.primary }}>
          {sentence}
        </AppText>
        {translation && (
          <AppText variant="bodyTextM" style={{ color: colors.content.secondary }}>
            {translation}
          </AppText>
        )}
      </View>
      <SpeakerIcon status={status} size={20} color={colors.content.primary} />
    </PressableFeedback>
  )
}

/**
 * `flexShrink` on the texts makes a long sentence wrap instead of pushing the speaker icon out of
 * the row.
 */
const styles = StyleSheet.create({
  sentence: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
    padding: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.subtle,
  },
  texts: { flexShrink: 1, gap: spacing[4] },
})

/*
 * Turns the state of the practice controller into what the results screen shows: three statistics
 * as finished strings, and a list of the practised words.
 */
import type { StatEntry } from '@/conversations/results/ConversationStatsContent'
import type { Translate } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import type { VocabPracticeController } from '../useVocabPracticeController'

type Practice = Pick<VocabPracticeController, 'currentRoundExercises' | 'results' | 'duration'>

/** Returns the statistics of a finished practice, and its words without duplicates. */
export function practiceResults({ currentRoundExercises, results, duration }: Practice, t: Translate) {
  // Keyed by id, so a word with two exercises counts once: ids 1, 2, 2 give two words. Undefined
  // exercises give an empty map.
  const words = new Map(currentRoundExercises?.map(({ vocab }) => [vocab.id, vocab]))
  const masteredCount = [...results.values()].filter((result) => result === 'mastered').length
  // Three mastered out of four ratings give 75. Without ratings, 0 replaces the NaN that 0 / 0
  // would yield.
  const mastery = results.size > 0 ? Math.round((100 * masteredCount) / results.size) : 0
  const stats: StatEntry[] = [
    { value: String(words.size), label: t('new.conversation.stats.vocab'), iconName: 'bubbleCheck' },
    { value: `${mastery}%`, label: t('new.conversation.stats.mastery'), iconName: 'target' },
    {
      value: convertSecondsToMinutesAndSeconds(duration),
      label: t('new.conversation.stats.time'),
      iconName: 'time',
    },
  ]
  return { stats, vocab: [...words.values()] }
}

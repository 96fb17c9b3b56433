/*
 * Sets up the shared conversation screen for lessons: `lesson` supplies the server calls, and
 * `renderStats` turns the outcome into a word count and a duration, using the values measured on
 * the device while the server's results are missing.
 */
import { connectLesson, createLesson, getLessonResults } from '@/core/api/conversations'
import type { LessonResults } from '@/core/records/conversation'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { ConversationStatsContent } from '../results/ConversationStatsContent'
import { CustomConversationScreen } from './CustomConversationScreen'
import type { CustomConversationKind } from './customConversation'

const lesson: CustomConversationKind<LessonResults> = {
  mode: 'lesson',
  // The topic's focus is sent as the goal, with an empty overview. Both come after the spread, so
  // no client field can replace them.
  create: ({ lessonFocus }, client) => createLesson({ ...client, goal: lessonFocus, overview: [] }),
  connect: connectLesson,
  fetchResults: getLessonResults,
}

export function LessonConversationScreen() {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language
  return (
    <CustomConversationScreen
      kind={lesson}
      splashTitle={t('new.lesson.complete.title')}
      renderStats={(layout, { outcome, wordBank }) => {
        // The word bank collected during the talk stands in until the results bring their own
        // list. The count below uses the same list, so both agree.
        const vocab = outcome?.results?.vocab_introduced ?? wordBank
        // After a talk of 61 seconds without results, this is 61. A server duration of 0 is kept,
        // because `??` falls back only on null or undefined.
        const seconds = outcome?.results?.duration ?? outcome?.elapsedSeconds ?? 0
        return (
          <ConversationStatsContent
            {...layout}
            vocab={vocab}
            stats={[
              { value: String(vocab.length), label: t('new.conversation.stats.vocab'), iconName: 'book' },
              {
                value: convertSecondsToMinutesAndSeconds(seconds),
                label: t('new.conversation.stats.time'),
                iconName: 'time',
              },
            ]}
            language={language}
            analyticsSource="lesson_results"
          />
        )
      }}
    />
  )
}

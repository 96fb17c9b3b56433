/*
 * Combines the plan and the results of one objective into the plain data that the summary screen
 * renders. It first picks a chapter for the card, then fills each gap from the results and finally
 * from translated general texts. It has no state and accepts a missing plan, chapter id or results
 * in any combination.
 */
import type { ObjectiveResults, Plan } from '@/core/records/plan'
import type { Translate } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { type ChapterViewModel, mapActiveChapter, mapCompletedChapter } from '@/shell-canvas/chapters'
import type { StatEntry } from '../results/ConversationStatsContent'
import type { ChapterCardContent } from './ChapterCardFront'

type Facts = { plan: Plan | null; chapterId: number | undefined; results: ObjectiveResults | undefined }

/** Returns everything that the summary shows. If the results could not be loaded, it uses the plan or general texts. */
export function summaryContent({ plan, chapterId, results }: Facts, t: Translate) {
  const vocab = results?.vocab ?? []
  const objectiveTitle = results?.title ?? t('new.objective.title')
  const chapter = plan && cardChapter(plan, chapterId)
  const title = chapter?.title ?? objectiveTitle
  const description = chapter?.description
  // `||` makes a word count of 0 fall back to the words of the results, whereas `??` keeps a
  // phrase count of 0. A description that only repeats the title is replaced as well.
  const card: ChapterCardContent = {
    icon: chapter?.icon ?? 'success',
    title,
    description: description && description !== title ? description : t('new.objective.chapterComplete.description'),
    vocabCount: chapter?.vocabCount || vocab.length,
    phraseCount: chapter?.phraseCount ?? 0,
  }
  // `chapterComplete` compares the given id itself, not the chapter picked for the card. Without
  // an id, the card may show the last completed chapter, but it doesn't count as completed now.
  return {
    objectiveTitle,
    vocab,
    stats: toStats(results, t),
    card,
    checklist: toChecklist(chapter, results, t),
    chapterComplete: plan?.completed_chapters.some(({ id }) => id === chapterId) ?? false,
  }
}

/** Returns the objective's chapter. If it isn't in the plan, the last completed chapter or else the active one. */
function cardChapter({ completed_chapters: completed, active_chapter: active }: Plan, chapterId: number | undefined) {
  const ownIndex = completed.findIndex(({ id }) => id === chapterId)
  const isActive = ownIndex < 0 && active.id === chapterId
  // With no completed chapters the index is -1, which finds nothing, so the active chapter is
  // used.
  const index = ownIndex < 0 ? completed.length - 1 : ownIndex
  const chapter = completed[index]
  return chapter && !isActive ? mapCompletedChapter(chapter, index) : mapActiveChapter(active, completed.length)
}

function toStats(results: ObjectiveResults | undefined, t: Translate): StatEntry[] {
  // Only a missing score gives "--", so a score of 0 is shown as "0%".
  const score = results?.score
  return [
    { value: String(results?.vocab.length ?? '--'), label: t('new.conversation.stats.vocab'), iconName: 'bubbleCheck' },
    {
      value: score == null ? '--' : `${Math.round(score)}%`,
      label: t('new.conversation.stats.mastery'),
      iconName: 'target',
    },
    {
      value: results ? convertSecondsToMinutesAndSeconds(results.duration) : '--:--',
      label: t('new.conversation.stats.time'),
      iconName: 'time',
    },
  ]
}

/**
 * An empty list counts as missing, so the order is the chapter's steps, then up to five words,
 * then general lines.
 */
function toChecklist(chapter: ChapterViewModel | null, results: ObjectiveResults | undefined, t: Translate) {
  const steps = chapter?.steps.map(({ title }) => title)
  if (steps?.length) return steps
  const words = results?.vocab.slice(0, 5).map(({ text }) => text)
  if (words?.length) return words
  return [
    t('new.objective.checklist.fallback.completed'),
    t('new.objective.checklist.fallback.vocabReviewed'),
    t('new.objective.checklist.fallback.progressUpdated'),
  ]
}

/*
 * Chooses the text for a streak: a message of its own for each of the first seven days, then a
 * countdown to the next milestone, and a general text when no milestone is left.
 */
import type { TextKey } from '@/core/texts/english'
import { getLanguageConfig } from '@/core/texts/languages'
import { getPluralUnit, type Translate } from '@/core/texts/useLocalization'
import { getNextMilestone } from '@/progress/streak/milestones'

/** Returns the tutor's comment on a streak. `language` is the language of the comment. */
export function getStreakMessage(streak: number, t: Translate, language: string) {
  if (streak >= 1 && streak <= 7) {
    return t(`progress.streak.message.${streak}` as TextKey, { day: tomorrow(language) })
  }
  // A streak of 0 also gets here, as well as those from 8 upwards.
  const milestone = getNextMilestone(streak)
  if (!milestone) return t('progress.streak.message.default')
  const { remaining } = milestone
  return t('progress.streak.message.nextMilestone', {
    days: String(remaining),
    dayWord: getPluralUnit(remaining, 'day', language),
  })
}

function tomorrow(language: string) {
  const day = new Date()
  // `setDate` carries over the end of a month: on 31 January, day 32 becomes 1 February.
  day.setDate(day.getDate() + 1)
  return day.toLocaleDateString(getLanguageConfig(language)?.language_code ?? 'en', { weekday: 'long' })
}

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE

type Names = { now: string; yesterday: string; locale: string }

/** Returns a short text for the time of a conversation: a time, a weekday or a date. */
export function formatConversationTimestamp(createdAt: string, { now, yesterday, locale }: Names) {
  const created = new Date(createdAt)
  const today = new Date()
  if (Number.isNaN(created.getTime())) return ''
  if (today.getTime() - created.getTime() < MINUTE) return now

  // Rounded, because a day has 23 or 25 hours when the clocks change.
  const daysAgo = Math.round((startOfDay(today) - startOfDay(created)) / DAY)
  if (daysAgo <= 0) return created.toLocaleTimeString(locale, { hour: 'numeric', minute: '2-digit' })
  if (daysAgo === 1) return yesterday
  if (daysAgo < 7) return created.toLocaleDateString(locale, { weekday: 'long' })
  const year = created.getFullYear() === today.getFullYear() ? undefined : 'numeric'
  return created.toLocaleDateString(locale, { month: 'short', day: 'numeric', year })
}

const startOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

export function getTimeZone() {
  return Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC'
}

/** Converts 65 to "01:05". Servers also send fractions of a second. */
export function convertSecondsToMinutesAndSeconds(exactSeconds: number) {
  const seconds = Math.round(exactSeconds)
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`
}

export function secondsToMinutes(seconds: number) {
  return Math.ceil(seconds / 60)
}

export function formatDateFromTimestamp(timestamp: string | number, locale: string) {
  return new Date(timestamp).toLocaleDateString(locale, { year: 'numeric', month: '2-digit', day: '2-digit' })
}

/** Returns today's date with a time such as "17:30". */
export function parseTimeToDate(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const date = new Date()
  date.setHours(hours, minutes, 0, 0)
  return date
}

/** Returns the local time of a date, for example "17:05". */
export function convertDateTo24HourTime(date: Date) {
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
}

/** Converts "17:05" to "5:05 PM". */
export function convert24HourTo12Hour(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return `${hours % 12 || 12}:${twoDigits(minutes)} ${hours >= 12 ? 'PM' : 'AM'}`
}

/** Returns the start of a day such as "2025-03-07" in local time. `new Date` would return midnight in UTC. */
export function parseDate(text: string) {
  const parts = text.match(/\d+/g)
  if (!parts) throw new Error('Invalid date format')
  const [year, month, day] = parts.map(Number)
  return new Date(year ?? Number.NaN, (month ?? Number.NaN) - 1, day ?? Number.NaN)
}

/** Formats a week as "Mar 3–9", or "3–9 mar" if the locale writes the day first. At the end of a month: "Mar 30–5". */
export function formatWeekRange(weekStart: string, locale: string) {
  const start = parseDate(weekStart)
  const end = addDays(start, 6)
  const first = start.toLocaleDateString(locale, { month: 'short', day: 'numeric' })
  // Some locales write the month as a number too. The last number is the day.
  return first.replace(/\d+(?!.*\d)/, (day) => `${day}–${end.getDate()}`)
}

/** Combines consecutive days into ranges. `dates` must be in order. The ids are those of `dayId`. */
export function mergeConsecutiveDateRanges(dates: Date[]) {
  const ranges: { startId: string; endId: string }[] = []
  let last: Date | undefined
  for (const date of dates) {
    const id = dayId(date)
    const range = ranges.at(-1)
    // Compare calendar days, not hours: when the clocks change, a day has 23 or 25 hours.
    const isConsecutive = last && (id === dayId(last) || id === dayId(addDays(last, 1)))
    if (range && isConsecutive) range.endId = id
    else ranges.push({ startId: id, endId: id })
    last = date
  }
  return ranges
}

function addDays(date: Date, days: number) {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days)
}

/** Returns the local day, for example "2025-03-07". */
export function dayId(date: Date) {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}

function twoDigits(value: number) {
  return String(value).padStart(2, '0')
}

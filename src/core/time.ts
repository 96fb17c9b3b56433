export function getTimeZone() {
  return Intl.DateTimeFormat().resolvedOptions().timeZone || 'UTC'
}

/** 65 gives "01:05". */
export function convertSecondsToMinutesAndSeconds(seconds: number) {
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`
}

export function secondsToMinutes(seconds: number) {
  return Math.ceil(seconds / 60)
}

export function formatDateFromTimestamp(timestamp: string | number, locale: string) {
  return new Date(timestamp).toLocaleDateString(locale, { year: 'numeric', month: '2-digit', day: '2-digit' })
}

/** Today at "17:30". */
export function parseTimeToDate(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  const date = new Date()
  date.setHours(hours, minutes, 0, 0)
  return date
}

/** A time of day by the device's clock: "17:05". */
export function convertDateTo24HourTime(date: Date) {
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
}

/** "17:05" gives "5:05 PM". */
export function convert24HourTo12Hour(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return `${hours % 12 || 12}:${twoDigits(minutes)} ${hours >= 12 ? 'PM' : 'AM'}`
}

/** The local day of "2025-03-07", which `new Date` would take for midnight in Greenwich. */
export function parseDate(text: string) {
  const parts = text.match(/\d+/g)
  if (!parts) throw new Error('Invalid date format')
  const [year, month, day] = parts.map(Number)
  return new Date(year ?? Number.NaN, (month ?? Number.NaN) - 1, day ?? Number.NaN)
}

/** "Mar 3–9", or "3–9 mar" where the day comes first; across a month "Mar 30–5". */
export function formatWeekRange(weekStart: string, locale: string) {
  const start = parseDate(weekStart)
  const end = addDays(start, 6)
  const first = start.toLocaleDateString(locale, { month: 'short', day: 'numeric' })
  // The day is the last of the numbers, also where the month is one.
  return first.replace(/\d+(?!.*\d)/, (day) => `${day}–${end.getDate()}`)
}

/** Days in a row as one range each, named as the month calendar names its days. The dates come in order. */
export function mergeConsecutiveDateRanges(dates: Date[]) {
  const ranges: { startId: string; endId: string }[] = []
  let last: Date | undefined
  for (const date of dates) {
    const id = dayId(date)
    const range = ranges.at(-1)
    // The day after, by the calendar: at clock changes a day has 23 or 25 hours.
    const continues = last && (id === dayId(last) || id === dayId(addDays(last, 1)))
    if (range && continues) range.endId = id
    else ranges.push({ startId: id, endId: id })
    last = date
  }
  return ranges
}

function addDays(date: Date, days: number) {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days)
}

/** The local day: "2025-03-07". */
export function dayId(date: Date) {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`
}

function twoDigits(value: number) {
  return String(value).padStart(2, '0')
}

import { z } from 'zod'
import { languages } from '../seeds/languages.ts'

export const Language = z
  .string()
  .refine((name) => languages.some((language) => language.name === name), 'Unknown language')

export const Level = z.number().int().min(1).max(5)

/** Replaces an unknown time zone by UTC: Postgres would reject it when counting practiced days. */
export const Timezone = z.string().transform((name) => (isTimezone(name) ? name : 'UTC'))

function isTimezone(name: string) {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }))
  } catch {
    return false
  }
}

import { z } from 'zod'
import { languages } from '../seeds/languages.ts'

export const Language = z
  .string()
  .refine((name) => languages.some((language) => language.name === name), 'Unknown language')

export const Level = z.number().int().min(1).max(5)

/** Days are counted by it, so a name that no calendar knows must not be kept. */
export const Timezone = z.string().transform((name) => (isTimezone(name) ? name : 'UTC'))

function isTimezone(name: string) {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }))
  } catch {
    return false
  }
}

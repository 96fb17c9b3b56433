import type { z } from 'zod'
import { captureWarning } from './report'

/** Returns the valid items of a list. Reports the others together, for example rows that lack a title. */
export function validItems<Schema extends z.ZodType>(schema: Schema, list: unknown[] = []) {
  const results = list.map((item) => schema.safeParse(item))
  const errors = results.flatMap(({ error }) => error ?? [])
  if (errors[0]) captureWarning('[validItems] Skipped invalid items', errors[0], { count: errors.length })
  return results.flatMap(({ success, data }): z.infer<Schema>[] => (success ? [data] : []))
}

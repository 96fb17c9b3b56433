import type { z } from 'zod'
import { captureWarning } from './report'

/** Returns the valid items of a list. Reports the others, for example a row that lacks a title. */
export function validItems<Schema extends z.ZodType>(schema: Schema, list: unknown[] = []) {
  return list.flatMap((item): z.infer<Schema>[] => {
    const { success, data, error } = schema.safeParse(item)
    if (success) return [data]
    captureWarning('[validItems] Skipped an invalid item', error)
    return []
  })
}

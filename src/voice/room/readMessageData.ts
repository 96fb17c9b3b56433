import type { z } from 'zod'
import { captureWarning } from '@/core/report'

/** Returns the data of a room message. If it does not match the schema, reports that and returns undefined. */
export function readMessageData<Schema extends z.ZodType>(schema: Schema, type: string, data: unknown) {
  const result = schema.safeParse(data)
  if (!result.success) captureWarning(`[voice room] Unreadable ${type}`, result.error)
  return result.data as z.infer<Schema> | undefined
}

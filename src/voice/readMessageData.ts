import type { z } from 'zod'
import { captureWarning } from '@/core/report'

/** The data of a room message, or nothing if it does not have the expected form: that is only reported. */
export function readMessageData<Schema extends z.ZodType>(schema: Schema, type: string, data: unknown) {
  const result = schema.safeParse(data)
  if (!result.success) captureWarning(`[voice room] Unreadable ${type}`, result.error)
  return result.data as z.infer<Schema> | undefined
}

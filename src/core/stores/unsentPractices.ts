import { z } from 'zod'
import { storage } from '@/platform/storage'
import { type Practice, PracticeSchema } from '../records/user'
import { captureWarning } from '../report'
import { generateRequestId } from '../requestId'

const UnsentSchema = z.object({
  learner: z.string(),
  practice: PracticeSchema,
  /** The day on which the practice was sent, if it is not certain that the server has counted it. */
  sentOn: z.string().optional(),
})
type Unsent = z.infer<typeof UnsentSchema>

const KEY_PREFIX = 'unsent_practice/'
const newKey = () => KEY_PREFIX + generateRequestId()

/** The key of the practice that a running talk would count for. It is not sent yet, because the talk may go on. */
let unfinishedKey: string | undefined

/**
 * Stores a practice on the device until the server has counted it, even if the app restarts. Each practice has its
 * own key, so that browser tabs don't overwrite each other's practices.
 */
export async function storeUnsentPractice(learner: string, practice: Practice) {
  // If the talk ended in the background, replace what `storeUnfinishedPractice` has stored.
  const key = unfinishedKey ?? newKey()
  unfinishedKey = undefined
  await updateUnsentPractice(key, { learner, practice })
  return key
}

/** Stores the practice of a running talk. Returns its key. */
export function storeUnfinishedPractice(learner: string, practice: Practice) {
  unfinishedKey ??= newKey()
  void updateUnsentPractice(unfinishedKey, { learner, practice })
  return unfinishedKey
}

/** Deletes the practice of a running talk, because the learner has returned: it will be counted when the talk ends. */
export function deleteUnfinishedPractice(key: string) {
  if (unfinishedKey !== key) return // the talk has already ended
  unfinishedKey = undefined
  void deleteUnsentPractice(key)
}

/** Call this if a talk is closed without being counted: its stored practice is then sent like any other. */
export function allowSendingUnfinishedPractice(key: string) {
  if (unfinishedKey === key) unfinishedKey = undefined
}

export const updateUnsentPractice = (key: string, unsent: Unsent) => storage.setItem(key, JSON.stringify(unsent))

export const deleteUnsentPractice = storage.removeItem

/** Returns undefined if the practice has been deleted. */
export async function getUnsentPractice(key: string) {
  const text = await storage.getItem(key)
  try {
    return text ? UnsentSchema.parse(JSON.parse(text)) : undefined
  } catch (error) {
    captureWarning('[unsentPractices] Failed to read', error)
    await deleteUnsentPractice(key)
  }
}

export async function getUnsentPractices(learner: string) {
  const keys = (await storage.getAllKeys()).filter((key) => key.startsWith(KEY_PREFIX) && key !== unfinishedKey)
  const unsent = keys.map(async (key) => {
    const one = await getUnsentPractice(key)
    return one?.learner === learner ? [{ key, ...one }] : []
  })
  return (await Promise.all(unsent)).flat()
}

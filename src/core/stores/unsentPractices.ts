import { z } from 'zod'
import { storage } from '@/platform/runtime/storage'
import { type Practice, PracticeSchema } from '../records/user'
import { generateRequestId } from '../requestId'

const UnsentSchema = z.object({ learner: z.string(), practice: PracticeSchema })

const KEY_PREFIX = 'unsent_practice/'
/** Holds the practice of a running talk while the app is in the background. */
const RUNNING_KEY = `${KEY_PREFIX}running`

/**
 * Stores a practice on the device until the server has counted it, even if the app restarts. Each practice has its
 * own key, so that browser tabs don't overwrite each other's practices.
 */
export async function storeUnsentPractice(learner: string, practice: Practice) {
  const key = KEY_PREFIX + generateRequestId()
  await storage.setItem(key, JSON.stringify({ learner, practice }))
  await deleteRunningPractice() // the talk may have ended in the background
  return key
}

export const deleteUnsentPractice = storage.removeItem

export const storeRunningPractice = (learner: string, practice: Practice) =>
  storage.setItem(RUNNING_KEY, JSON.stringify({ learner, practice }))

export const deleteRunningPractice = () => storage.removeItem(RUNNING_KEY)

export async function getUnsentPractices(learner: string) {
  const keys = (await storage.getAllKeys()).filter((key) => key.startsWith(KEY_PREFIX))
  const unsent = keys.map(async (key) => {
    const { data } = UnsentSchema.safeParse(JSON.parse((await storage.getItem(key)) ?? 'null'))
    return data?.learner === learner ? [{ key, practice: data.practice }] : []
  })
  return (await Promise.all(unsent)).flat()
}

import { z } from 'zod'
import { storage } from '@/platform/storage'
import { type Practice, PracticeSchema } from '../records/user'
import { captureWarning } from '../report'
import { generateRequestId } from '../requestId'

const UnsentSchema = z.object({
  learner: z.string(),
  practice: PracticeSchema,
  /** The day when it was sent, while nobody knows whether the server has counted it. */
  sentOn: z.string().optional(),
})
type Unsent = z.infer<typeof UnsentSchema>

const PREFIX = 'unsent_practice/'
const newKey = () => PREFIX + generateRequestId()

/** Key of the practice that a running talk has come to. It is not sent yet: the talk may go on. */
let unfinishedKey: string | undefined

/**
 * The device keeps what learners have achieved until the server has heard of it, over a restart too. Each practice has
 * a key of its own, so that no tab overwrites what another one keeps.
 */
export async function keepUnsentPractice(learner: string, practice: Practice) {
  const key = unfinishedKey ?? newKey() // the talk has ended in the background: replace what was kept of it
  unfinishedKey = undefined
  await updateUnsentPractice(key, { learner, practice })
  return key
}

/** Keeps the practice of a running talk. Returns its key. */
export function keepUnfinishedPractice(learner: string, practice: Practice) {
  unfinishedKey ??= newKey()
  void updateUnsentPractice(unfinishedKey, { learner, practice })
  return unfinishedKey
}

/** The talk goes on, and will be counted when it ends. */
export function forgetUnfinishedPractice(key: string) {
  if (unfinishedKey !== key) return // it has ended
  unfinishedKey = undefined
  void forgetUnsentPractice(key)
}

/** The talk is gone without having been counted: its practice is sent like any other. */
export function releaseUnfinishedPractice(key: string) {
  if (unfinishedKey === key) unfinishedKey = undefined
}

export const updateUnsentPractice = (key: string, unsent: Unsent) => storage.setItem(key, JSON.stringify(unsent))

export const forgetUnsentPractice = storage.removeItem

/** Nothing once it is forgotten. */
export async function getUnsentPractice(key: string) {
  const text = await storage.getItem(key)
  try {
    return text ? UnsentSchema.parse(JSON.parse(text)) : undefined
  } catch (error) {
    captureWarning('[unsentPractices] Failed to read', error)
    await forgetUnsentPractice(key)
  }
}

export async function getUnsentPractices(learner: string) {
  const keys = (await storage.getAllKeys()).filter((key) => key.startsWith(PREFIX) && key !== unfinishedKey)
  const unsent = keys.map(async (key) => {
    const one = await getUnsentPractice(key)
    return one?.learner === learner ? [{ key, ...one }] : []
  })
  return (await Promise.all(unsent)).flat()
}

import { z } from 'zod'
import { storage } from '@/platform/storage'
import { type Practice, PracticeSchema } from '../records/user'
import { captureWarning } from '../report'

const KEY = 'unsent_practices'

const UnsentSchema = z.array(z.object({ learner: z.string(), practice: PracticeSchema }))
type Unsent = z.infer<typeof UnsentSchema>

/** What learners have achieved and the server has not heard of yet. The device keeps it, also over a restart. */
let unsent: Promise<Unsent> | undefined

export async function getUnsentPractices(learner: string) {
  unsent ??= read()
  return (await unsent).filter((one) => one.learner === learner).map(({ practice }) => practice)
}

export const keepUnsentPractice = (learner: string, practice: Practice) =>
  update((held) => [...held, { learner, practice }])

export const forgetUnsentPractice = (practice: Practice) =>
  update((held) => held.filter((one) => one.practice !== practice))

/** One change after the other. */
async function update(change: (held: Unsent) => Unsent) {
  unsent = (unsent ?? read()).then(change)
  try {
    await storage.setItem(KEY, JSON.stringify(await unsent))
  } catch (error) {
    captureWarning('[unsentPractices] Kept for this run of the app only', error)
  }
}

async function read(): Promise<Unsent> {
  try {
    return UnsentSchema.parse(JSON.parse((await storage.getItem(KEY)) ?? '[]'))
  } catch (error) {
    captureWarning('[unsentPractices] Failed to read', error)
    return []
  }
}

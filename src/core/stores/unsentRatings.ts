import { storage } from '@/platform/storage'

/**
 * Whether words are mastered, by row id. Each rating is stored on the device until the server has it, even if the app
 * restarts. Each has its own key, so that browser tabs don't overwrite each other's ratings.
 */
type Ratings = Map<number, boolean>

const prefixOf = (learner: string) => `unsent_rating/${learner}/`

export const storeUnsentRatings = (learner: string, ids: number[], mastered: boolean) =>
  Promise.all(ids.map((id) => storage.setItem(prefixOf(learner) + id, String(mastered))))

export async function getUnsentRatings(learner: string): Promise<Ratings> {
  const ratings: Ratings = new Map()
  for (const key of await storage.getAllKeys()) {
    const rating = key.startsWith(prefixOf(learner)) && (await storage.getItem(key))
    if (rating) ratings.set(Number(key.slice(prefixOf(learner).length)), rating === 'true')
  }
  return ratings
}

/** Call this when the server has the ratings. Keeps those that the learner has changed since. */
export async function deleteUnsentRatings(learner: string, ids: number[], mastered: boolean) {
  const ratings = await getUnsentRatings(learner)
  const sentIds = ids.filter((id) => ratings.get(id) === mastered)
  await Promise.all(sentIds.map((id) => storage.removeItem(prefixOf(learner) + id)))
}

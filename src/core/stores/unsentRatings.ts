import { z } from 'zod'
import { storage } from '@/platform/storage'
import { captureWarning } from '../report'

const RatingSchema = z.object({ learner: z.string(), id: z.number(), mastered: z.boolean() })
export type Rating = z.infer<typeof RatingSchema>

const KEY_PREFIX = 'unsent_rating/'
const keyOf = (id: number) => KEY_PREFIX + id

/**
 * Stores how a learner has rated a word, until the server has the rating, even if the app restarts. A new rating
 * replaces the earlier one of the same word.
 */
export const storeUnsentRating = (rating: Rating) => storage.setItem(keyOf(rating.id), JSON.stringify(rating))

export const deleteUnsentRatings = (ids: number[]) => Promise.all(ids.map((id) => storage.removeItem(keyOf(id))))

/** Returns false if the server has the rating, or the learner has changed it since. */
export const isUnsent = async (rating: Rating) => (await storage.getItem(keyOf(rating.id))) === JSON.stringify(rating)

export async function getUnsentRatings(learner: string) {
  const keys = (await storage.getAllKeys()).filter((key) => key.startsWith(KEY_PREFIX))
  const ratings = await Promise.all(keys.map(readRating))
  return ratings.filter((rating) => rating?.learner === learner) as Rating[]
}

async function readRating(key: string) {
  const text = await storage.getItem(key)
  try {
    return text ? RatingSchema.parse(JSON.parse(text)) : undefined
  } catch (error) {
    captureWarning('[unsentRatings] Failed to read', error)
    await storage.removeItem(key)
  }
}

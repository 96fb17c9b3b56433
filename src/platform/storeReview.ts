import { isAvailableAsync, requestReview } from 'expo-store-review'

/** Lets the system ask for a review. Whether it does is its own decision, and never told. */
export async function askForStoreReview() {
  if (await isAvailableAsync()) await requestReview()
}

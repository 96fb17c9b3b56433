import { isAvailableAsync, requestReview } from 'expo-store-review'

/** Asks the system to show its review dialog. The system decides whether to show it, and does not report that. */
export async function askForStoreReview() {
  if (await isAvailableAsync()) await requestReview()
}

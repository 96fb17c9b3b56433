import { shareAsync } from 'expo-sharing'
import { Share } from 'react-native'

/** Both functions resolve when the share sheet has closed, whether or not something was shared. */
export async function shareImage(uri: string) {
  await shareAsync(uri, { mimeType: 'image/png' })
}

export async function shareText(text: string) {
  await Share.share({ message: text })
}

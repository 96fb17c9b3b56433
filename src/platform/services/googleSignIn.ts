import { GoogleSignin, isErrorWithCode, statusCodes } from '@react-native-google-signin/google-signin'
import { showActionSheet } from '../dialogs/actionSheet'
import { fetchTestAccounts, signInAs } from './sandboxPeople'

export type GoogleSignInSettings = {
  webClientId?: string
  iosClientId?: string
  /** The sandbox's address. It replaces Google in browsers and in builds without a client id. */
  address: string
}

export type GoogleAccount = {
  idToken: string | null
  givenName: string | null
  fullName: string | null
}

const QUIET_CODES: string[] = [statusCodes.IN_PROGRESS, statusCodes.SIGN_IN_CANCELLED]

/**
 * Shows the list of Google accounts, even if the learner has chosen one before. Returns null if the learner cancels.
 */
export async function chooseGoogleAccount(settings: GoogleSignInSettings): Promise<GoogleAccount | null> {
  if (!settings.webClientId) return chooseTestAccount(settings.address)
  try {
    GoogleSignin.configure(settings)
    // Must come first: with outdated Play services, `signOut` fails, and only `hasPlayServices` offers the update.
    await GoogleSignin.hasPlayServices()
    await GoogleSignin.signOut()
    const { data } = await GoogleSignin.signIn()
    return data && { idToken: data.idToken, givenName: data.user.givenName, fullName: data.user.name }
  } catch (error) {
    if (isErrorWithCode(error) && QUIET_CODES.includes(error.code)) return null
    throw error
  }
}

async function chooseTestAccount(address: string) {
  const people = await fetchTestAccounts(address)
  const options = [...people.map(({ name, email }) => `${name}, ${email}`), 'Cancel']
  const person = people[await showActionSheet({ options, cancelButtonIndex: people.length })]
  return person ? signInAs(address, person) : null
}

import { GoogleSignin, isErrorWithCode, statusCodes } from '@react-native-google-signin/google-signin'

export type GoogleSignInSettings = {
  webClientId?: string
  iosClientId?: string
  /** In the browser: who answers in Google's place. */
  address: string
}

export type GoogleAccount = {
  idToken: string | null
  givenName: string | null
}

const QUIET_CODES: string[] = [statusCodes.IN_PROGRESS, statusCodes.SIGN_IN_CANCELLED]

/** Lets the learner choose a Google account, every time anew. Null when they choose none. */
export async function chooseGoogleAccount(settings: GoogleSignInSettings): Promise<GoogleAccount | null> {
  try {
    GoogleSignin.configure(settings)
    await GoogleSignin.signOut()
    await GoogleSignin.hasPlayServices()
    const { data } = await GoogleSignin.signIn()
    return data && { idToken: data.idToken, givenName: data.user.givenName }
  } catch (error) {
    if (isErrorWithCode(error) && QUIET_CODES.includes(error.code)) return null
    throw error
  }
}

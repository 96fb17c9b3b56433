import { getApp, getApps } from '@react-native-firebase/app'
import {
  type AppCheck,
  getToken,
  initializeAppCheck,
  ReactNativeFirebaseAppCheckProvider,
} from '@react-native-firebase/app-check'

/** False in a build without a Firebase project. */
export const hasAttestation = getApps().length > 0

let appCheck: AppCheck | undefined

/**
 * Prepares a proof that this is the real app, which our servers may require. It is requested only when a server asks
 * for it, because the app may start offline.
 */
export async function startAttestation() {
  if (!hasAttestation) return
  const provider = new ReactNativeFirebaseAppCheckProvider({
    android: { provider: 'playIntegrity' },
    apple: { provider: 'appAttestWithDeviceCheckFallback' },
  })
  appCheck = initializeAppCheck(getApp(), { provider, isTokenAutoRefreshEnabled: true })
}

export async function getAttestationToken() {
  if (!appCheck) throw new Error('Attestation has not started')
  return (await getToken(appCheck)).token
}

import { getApp, getApps } from '@react-native-firebase/app'
import {
  type AppCheck,
  getToken,
  initializeAppCheck,
  ReactNativeFirebaseAppCheckProvider,
} from '@react-native-firebase/app-check'

/** A build without a project of its own has nobody to prove anything to. */
export const hasAttestation = getApps().length > 0

let appCheck: AppCheck | undefined

/** Our servers may ask for a proof that this is the real app. It is fetched when they do: a start may be offline. */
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

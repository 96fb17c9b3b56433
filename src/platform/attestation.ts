import { getApp } from '@react-native-firebase/app'
import {
  type AppCheck,
  getToken,
  initializeAppCheck,
  ReactNativeFirebaseAppCheckProvider,
} from '@react-native-firebase/app-check'

export const hasAttestation = true

let appCheck: AppCheck | undefined

/** Proves to our servers that this is the real app. Fails when the proof is refused. */
export async function startAttestation() {
  const provider = new ReactNativeFirebaseAppCheckProvider({
    android: { provider: 'playIntegrity' },
    apple: { provider: 'appAttestWithDeviceCheckFallback' },
  })
  appCheck = initializeAppCheck(getApp(), { provider, isTokenAutoRefreshEnabled: true })
  await getToken(appCheck)
}

export async function getAttestationToken() {
  if (!appCheck) throw new Error('Attestation has not started')
  return (await getToken(appCheck)).token
}

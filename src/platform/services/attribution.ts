/*
 * Passes calls on to AppsFlyer once `start` has received a key. Calls made earlier are dropped,
 * not queued, so `start` must come first.
 */
import { isDevice } from 'expo-device'
import appsFlyer from 'react-native-appsflyer'

/** Without a key, AppsFlyer stays off. It finds out which advertisement led to an installation. */
let isStarted = false

export const attribution = {
  async start(devKey: string | undefined, appId: string | undefined) {
    if (!devKey) return
    // Set before the wait, so calls made during initialisation already reach the library.
    isStarted = true
    await appsFlyer.initSdk({
      devKey,
      appId,
      isDebug: false,
      timeToWaitForATTUserAuthorization: 180,
      onInstallConversionDataListener: true,
      onDeepLinkListener: true,
    })
  },

  async getDeviceId(): Promise<string | null> {
    if (!isStarted || !isDevice) return null
    // An error becomes null, so callers need no `catch` for it.
    return new Promise((resolve) => appsFlyer.getAppsFlyerUID((error, id) => resolve(error ? null : id)))
  },

  setCustomerId(userId: string) {
    // An id given before `start` has to be given again.
    if (isStarted) appsFlyer.setCustomerUserId(userId)
  },

  async logEvent(name: string, values: Record<string, string>) {
    if (isStarted) await appsFlyer.logEvent(name, values)
  },
}

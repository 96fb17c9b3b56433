import { useEffect } from 'react'
import { Linking, Platform } from 'react-native'
import { z } from 'zod'
import { supabase } from '@/core/backend'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureError, captureWarning } from '@/core/report'
import { showAlert } from '@/platform/dialogs/alert'
import { appInfo } from '@/platform/runtime/appInfo'
import { storage } from '@/platform/runtime/storage'

const LAST_CHECK_KEY = 'last_update_check'
const DAY_MS = 24 * 60 * 60 * 1000

const VersionRulesSchema = z.object({
  platform: z.enum(['ios', 'android']),
  latest_version: z.string(),
  min_supported_version: z.string(),
  /** Versions that must be updated although they are still supported. */
  forced_update_versions: z.array(z.string()).nullish(),
  release_notes: z.string().nullish(),
  update_url: z.string(),
})

/**
 * Offers an update if there is a new version. Checks when the app starts or returns to the foreground, at most once a
 * day.
 */
export function useVersionUpdate() {
  useEffect(() => {
    void checkForUpdates()
    return onReturnToApp(checkForUpdates)
  }, [])
}

export async function checkForUpdates() {
  try {
    if (!(await shouldCheckForUpdates())) return
    // Save the time before the check, so that the wait also applies after a failed check.
    await storage.setItem(LAST_CHECK_KEY, String(Date.now()))
    await checkVersionForUpdates()
  } catch (error) {
    captureWarning('[versionUpdate] Failed to check for updates', error)
  }
}

async function shouldCheckForUpdates() {
  if (Platform.OS === 'ios') return false // new versions appear in Google Play only
  const sinceLastCheck = Date.now() - Number((await storage.getItem(LAST_CHECK_KEY)) ?? Number.NaN)
  // If the stored time is invalid or in the future, check now. Otherwise a forced update could be delayed for a long
  // time.
  return !(sinceLastCheck >= 0 && sinceLastCheck < DAY_MS)
}

async function checkVersionForUpdates() {
  try {
    if (!appInfo.version) throw new Error('The running version is unknown')
    const { data } = await supabase
      .from('app_version_config')
      .select('*')
      .eq('platform', 'android')
      .single()
      .throwOnError()
    const rules = VersionRulesSchema.parse(data)
    const reason = findUpdateReason(appInfo.version, rules)
    if (reason && rules.latest_version && rules.update_url)
      showUpdateAlert(reason, rules.latest_version, rules.update_url)
  } catch (error) {
    captureWarning('[versionUpdate] Failed to check version config for updates', error)
  }
}

type UpdateReason = 'unsupported' | 'forced' | 'newer'

export function findUpdateReason(
  running: string,
  rules: Pick<
    z.infer<typeof VersionRulesSchema>,
    'latest_version' | 'min_supported_version' | 'forced_update_versions'
  >,
): UpdateReason | null {
  if (compareVersions(running, rules.min_supported_version) < 0) return 'unsupported'
  if (rules.forced_update_versions?.includes(running)) return 'forced'
  return compareVersions(running, rules.latest_version) < 0 ? 'newer' : null
}

/** Returns -1 if `a` is older than `b`, 1 if it is newer, and 0 if they are equal. Missing parts count as 0. */
export function compareVersions(a: string, b: string) {
  const partsOfA = a.split('.')
  const partsOfB = b.split('.')
  for (let i = 0; i < Math.max(partsOfA.length, partsOfB.length); i++) {
    const difference = (Number(partsOfA[i]) || 0) - (Number(partsOfB[i]) || 0)
    if (difference) return Math.sign(difference)
  }
  return 0
}

function showUpdateAlert(reason: UpdateReason, latest: string, updateUrl: string) {
  const { name } = appInfo
  const update = { text: 'Update', onPress: () => openAppStore(updateUrl) }
  if (reason === 'newer') {
    const message = `A new version of ${name} is available. Please update to version ${latest} now.`
    showAlert('Update Available', message, [update, { text: 'Not now', style: 'cancel' }], { cancelable: true })
    return
  }
  const explanation =
    reason === 'forced' ? 'A critical update is required.' : 'Your current version is no longer supported.'
  const message = `${explanation} Please update to version ${latest} to continue using ${name}.`
  showAlert('Update Required', message, [update], { cancelable: false })
}

function openAppStore(updateUrl: string) {
  Linking.openURL(updateUrl).catch((error) =>
    captureError('[versionUpdate] Failed to open app store for updates', error, { updateUrl }),
  )
}

import { Platform } from 'react-native'
import { create } from 'zustand'
import { storage } from '@/platform/runtime/storage'
import type { analytics } from '@/platform/services/analytics'
import { getLearnerId } from '../account/useAuth'
import { captureWarning } from '../report'
import { withTimeout } from '../waiting'

/** How long a check of the account waits for the feature flags, in ms. */
const FLAGS_TIMEOUT_MS = 3000

/** The groups of the A/B test: "test" gets the new screens, "control" the classic ones. */
export const Variant = { CONTROL: 'control', TEST: 'test' } as const
export type Variant = (typeof Variant)[keyof typeof Variant]

type Flags = { v5: Variant }
type FlagMap = Record<string, string | boolean>
type FlagClient = Pick<typeof analytics, 'setPersonPropertiesForFlags' | 'reloadFeatureFlagsAsync'>

type ExperimentState = Flags & {
  setFlag: <Name extends keyof Flags>(name: Name, value: Flags[Name]) => void
  /**
   * Returns the flags. If they don't arrive in time, returns undefined and uses the learner's last known group. A late
   * response is only remembered for the next start, because other screens would interrupt what the learner is doing.
   */
  refreshFeatureFlags: (client: FlagClient, isStillCurrent?: () => boolean) => Promise<FlagMap | undefined>
  processFeatureFlags: (flags: FlagMap | undefined) => void
}

export const useExperimentStore = create<ExperimentState>()((set, get) => ({
  v5: Variant.TEST,
  setFlag: (name, value) => set({ [name]: value }),
  refreshFeatureFlags: async (client, isStillCurrent = () => true) => {
    const groupKey = getGroupKey()
    try {
      // `false`: the client must not request the flags itself, because the next line does.
      client.setPersonPropertiesForFlags({ os: Platform.OS, os_version: String(Platform.Version) }, false)
      const request = client.reloadFeatureFlagsAsync()
      // Store the group even if the response comes after the timeout. Errors are handled below.
      request.then((flags) => storage.setItem(groupKey, groupOf(flags))).catch(() => {})
      const flags = await withTimeout(request, FLAGS_TIMEOUT_MS, 'No answer in time')
      if (isStillCurrent()) get().processFeatureFlags(flags)
      return flags
    } catch (error) {
      captureWarning('[refreshFeatureFlags] Failed to refresh feature flags', error)
      const lastGroup = await storage.getItem(groupKey)
      if (lastGroup && isStillCurrent()) get().processFeatureFlags({ v5: lastGroup })
    }
  },
  processFeatureFlags: (flags) => set({ v5: groupOf(flags) }),
}))

const getGroupKey = () => `v5_group/${getLearnerId() ?? 'signed_out'}`

/** Returns whether the learner had the classic screens at the last start. */
export const wasInClassicGroup = async () => (await storage.getItem(getGroupKey())) === Variant.CONTROL

const groupOf = (flags: FlagMap | undefined) => (flags?.v5 === Variant.CONTROL ? Variant.CONTROL : Variant.TEST)

const OVERRIDE_KEY = 'dev.v5FlowOverride'

/** The group that a developer has chosen, stored on the device. */
export async function getDevV5FlowOverride(): Promise<Variant> {
  return (await storage.getItem(OVERRIDE_KEY)) === Variant.CONTROL ? Variant.CONTROL : Variant.TEST
}

export async function toggleDevV5FlowOverride() {
  const next = (await getDevV5FlowOverride()) === Variant.CONTROL ? Variant.TEST : Variant.CONTROL
  await storage.setItem(OVERRIDE_KEY, next)
  return next
}

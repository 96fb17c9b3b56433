/*
 * Runs the experiment store with a fake flag client, to check which group a learner gets when the
 * flags arrive, fail, come late or are no longer wanted. The tests share one store, so a test that
 * depends on the group before it sets that group first.
 */
import type { Session } from '@supabase/supabase-js'
import { useAuth } from '../account/useAuth'
import { toggleDevV5FlowOverride, useExperimentStore } from './useExperimentStore'

const client = (reloadFeatureFlagsAsync: () => Promise<Record<string, string | boolean> | undefined>) => ({
  setPersonPropertiesForFlags: jest.fn(),
  reloadFeatureFlagsAsync,
})
const { refreshFeatureFlags } = useExperimentStore.getState()

// Only the exact string "control" selects the classic screens. Other spelling, another type or no
// flags at all give "test".
it.each([
  [{ v5: 'control' }, 'control'],
  [{ v5: 'CONTROL' }, 'test'],
  [{ v5: true }, 'test'],
  [undefined, 'test'],
])('flags %j select the variant %s', async (flags, arm) => {
  await refreshFeatureFlags(client(async () => flags))
  expect(useExperimentStore.getState().v5).toBe(arm)
})

it('keeps the variant when the flags can’t be loaded', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  // Starts from "control" because "test" is the default, so a fall back to the default would be
  // noticed.
  await refreshFeatureFlags(client(async () => ({ v5: 'control' })))
  await refreshFeatureFlags(client(() => Promise.reject(new Error('offline'))))
  expect(useExperimentStore.getState().v5).toBe('control')
})

it('uses the learner’s last known group while the flags are late, also if they were late before', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.useFakeTimers()
  async function startWithLateFlags(learner: string) {
    useAuth.setState({ session: { user: { id: learner } } as Session })
    // Imitates a restart of the app: the state is back at its defaults, but the group stored on
    // the device remains.
    useExperimentStore.setState(useExperimentStore.getInitialState())
    const late = Promise.withResolvers<Record<string, string>>()
    const refresh = refreshFeatureFlags(client(() => late.promise))
    await jest.advanceTimersByTimeAsync(3000)
    await refresh
    const { v5 } = useExperimentStore.getState()
    // Answers only after `v5` has been read, so this response can't affect the current start, just
    // the stored group. That is why "ana" gets "test" first and "control" the second time, while
    // "ben", whose group has its own key, still gets "test".
    late.resolve({ v5: 'control' })
    return v5
  }
  expect(await startWithLateFlags('ana')).toBe('test')
  expect(await startWithLateFlags('ana')).toBe('control')
  expect(await startWithLateFlags('ben')).toBe('test')
  jest.useRealTimers()
})

it('ignores flags that arrive late or for another learner', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.useFakeTimers()
  useAuth.setState({ session: null })
  await refreshFeatureFlags(client(async () => ({ v5: 'test' })))
  const late = Promise.withResolvers<Record<string, string>>()
  const refresh = refreshFeatureFlags(client(() => late.promise))
  await jest.advanceTimersByTimeAsync(3000)
  late.resolve({ v5: 'control' })
  await refresh
  // These flags arrive in time, but the caller says that they no longer apply, so the store must
  // not take them over.
  const isStillCurrent = () => false
  await refreshFeatureFlags(
    client(async () => ({ v5: 'control' })),
    isStillCurrent,
  )
  expect(useExperimentStore.getState().v5).toBe('test')
  jest.useRealTimers()
})

it('stores a developer’s choice', async () => {
  expect(await toggleDevV5FlowOverride()).toBe('control')
  expect(await toggleDevV5FlowOverride()).toBe('test')
})

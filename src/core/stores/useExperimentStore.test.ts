import { toggleDevV5FlowOverride, useExperimentStore } from './useExperimentStore'

const client = (reloadFeatureFlagsAsync: () => Promise<Record<string, string | boolean> | undefined>) => ({
  setPersonPropertiesForFlags: jest.fn(),
  reloadFeatureFlagsAsync,
})
const { refreshFeatureFlags } = useExperimentStore.getState()

it.each([
  [{ v5: 'control' }, 'control'],
  [{ v5: 'CONTROL' }, 'test'],
  [{ v5: true }, 'test'],
  [undefined, 'test'],
])('flags %j mean the arm %s', async (flags, arm) => {
  await refreshFeatureFlags(client(async () => flags))
  expect(useExperimentStore.getState().v5).toBe(arm)
})

it('keeps the arm when the flags can’t be had', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  await refreshFeatureFlags(client(async () => ({ v5: 'control' })))
  await refreshFeatureFlags(client(() => Promise.reject(new Error('offline'))))
  expect(useExperimentStore.getState().v5).toBe('control')
})

it('remembers a developer’s choice', async () => {
  expect(await toggleDevV5FlowOverride()).toBe('control')
  expect(await toggleDevV5FlowOverride()).toBe('test')
})

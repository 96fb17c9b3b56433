/*
 * Checks that `useReminder` follows a browser permission that changes while the hook is mounted.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { useNotificationSettingsStore } from '@/core/stores/useNotificationSettingsStore'
import { useReminder } from './useReminder'

it('turns a reminder on when the learner allows notifications beside the address of the page', async () => {
  // The test keeps this object, so that it can later call the `onchange` handler set on it.
  const status = { onchange: () => {} }
  Object.assign(globalThis, { Notification: { permission: 'denied' } })
  Object.assign(navigator, { permissions: { query: async () => status } })
  // The stored reminder is on, so the denied permission is what turns `isOn` off.
  useNotificationSettingsStore.setState({ settings: { practice_reminder: { enabled: true } } })
  const { result } = renderHook(useReminder)
  await waitFor(() => expect(result.current.isOn).toBe(false))

  // The permission changes before the handler runs, as in a browser.
  Object.assign(Notification, { permission: 'granted' })
  status.onchange()
  await waitFor(() => expect(result.current.isOn).toBe(true))
})

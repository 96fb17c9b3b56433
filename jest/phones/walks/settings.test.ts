/*
 * Opens the settings as a returning learner and signs out, expecting `Notifications` on Android
 * only and no reported errors by the end.
 */
import { openApp, press, reportedErrors, visibleTexts, waitForText } from './phone'

it('a learner signs out in the settings and returns to the first screen', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await waitForText('Start')
  await press('Spanish L2')
  await press('Settings')
  await waitForText('Account')
  expect(visibleTexts().includes('Notifications')).toBe(process.env.EXPO_OS === 'android')
  await press('Sign Out')
  await waitForText('Get started')
  expect(reportedErrors()).toBe('')
})

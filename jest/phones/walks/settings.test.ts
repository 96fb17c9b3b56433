import { openApp, press, visibleTexts, waitForText } from './phone'

it('signs out from the settings, and stands at the beginning again', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await waitForText('Start')
  await press('Spanish L2')
  await press('Settings')
  await waitForText('Account')
  expect(visibleTexts().includes('Notifications')).toBe(process.env.EXPO_OS === 'android')
  await press('Sign Out')
  await waitForText('Get started')
})

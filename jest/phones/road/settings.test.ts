/*
 * Reaches the settings through the course button at home, signs out and expects the first screen
 * again.
 */
import { openApp, press, see } from './phone'

it('signs out from the settings, and stands at the beginning again', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await see('Start')
  await press('Spanish L2')
  await press('Settings')
  await see('Account')
  await press('Sign Out')
  await see('Get started')
})

/*
 * Starts the app with a link to an inner screen, from which `Back` must still lead home.
 */
import { openApp, press, see } from './phone'

it('opens the screen that a link names, with a way home', async () => {
  await openApp({ learner: { kind: 'returning' }, link: 'brimoai://app/new/streak' })
  await see('Next Milestone')
  await press('Back')
  await see('Start')
})

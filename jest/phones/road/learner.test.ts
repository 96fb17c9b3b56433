/*
 * Follows a new learner through a whole objective: talking until it is complete, passing the
 * result screens, and finding the next objective at home.
 */
import { openApp, press, see, talkUntil } from './phone'

it('leads a learner through an objective, and home to the next one', async () => {
  await openApp({ learner: { kind: 'new' } })
  await press('Start')
  await press('Allow Microphone')
  await talkUntil('Introduce yourself complete!')
  await see('5 new vocab')
  await press('Continue')
  await see('Next Milestone')
  await press('Continue')
  await see('Order a coffee')
  await see('Start')
})

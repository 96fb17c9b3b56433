/*
 * Walks a new learner through one objective on a turned tablet, up to the offer of the next one.
 */
import { openApp, press, pressBack, talkUntil, turnTablet, waitForText } from './phone'

it('a learner turns the tablet, completes an objective and sees the next one', async () => {
  await openApp({ learner: { kind: 'new' }, device: 'tablet' })
  await waitForText('Start')
  // Turning before the talk makes every later screen appear in the new size.
  turnTablet()
  await press('Start')
  await press('Allow Microphone')
  await talkUntil('Introduce yourself complete!')
  if (process.env.EXPO_OS === 'android') await pressBack() // must not skip the results
  await waitForText('5 new vocab')
  await press('Continue')
  await waitForText('Next Milestone')
  await press('Continue')
  await waitForText('Order a coffee')
  await waitForText('Start')
})

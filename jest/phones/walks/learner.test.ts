import { openApp, press, talkUntil, waitForText } from './phone'

it('a learner completes an objective and sees the next one', async () => {
  await openApp({ learner: { kind: 'new' } })
  await press('Start')
  await press('Allow Microphone')
  await talkUntil('Introduce yourself complete!')
  await waitForText('5 new vocab')
  await press('Continue')
  await waitForText('Next Milestone')
  await press('Continue')
  await waitForText('Order a coffee')
  await waitForText('Start')
})

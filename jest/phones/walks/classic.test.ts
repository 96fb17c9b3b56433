import { openApp, press, talkUntil, waitForText } from './phone'

it('leads through a classic session, and home to the next one', async () => {
  await openApp({ learner: { kind: 'new' }, arm: 'control' })
  await press('Start')
  await talkUntil('Objective Complete')
  await press("I'm Committed")
  await waitForText('5 new vocab')
  await press('Continue')
  await waitForText('Order a coffee')
})

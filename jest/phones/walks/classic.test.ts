import { openApp, press, talkUntil, waitForText } from './phone'

it('a learner completes a session on the classic screens, sees the next one and signs out', async () => {
  await openApp({ learner: { kind: 'new' }, arm: 'control' })
  await press('Start')
  await talkUntil('Objective Complete')
  await press("I'm Committed")
  await waitForText('5 new vocab')
  await press('Continue')
  await waitForText('Order a coffee')

  await press('Progress')
  await press('Introduce yourself')
  await waitForText('Review Session')
  await press('Close')
  await press('Settings')
  await press('Sign Out')
  await waitForText('Get Started')
})

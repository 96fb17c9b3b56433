import { openApp, press, talkUntil, waitForText } from './phone'

it('a learner completes a session on the classic screens, sees the next one and signs out', async () => {
  await openApp({
    learner: { kind: 'new' },
    arm: 'control',
    device: 'iPhoneSE',
    fontScale: 1.3,
    link: 'brimoai://app/create/custom?mode=roleplay',
  })
  await press('Back') // beside a title that needs the whole width
  await press('Start')
  await press('gracias') // the sheet with this word closes when the celebration opens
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

import { openApp, press, waitForText } from './phone'

it('opens the screen that a link names, with a way home', async () => {
  await openApp({ learner: { kind: 'returning' }, link: 'brimoai://app/new/streak' })
  await waitForText('Next Milestone')
  await press('Back')
  await waitForText('Start')
})

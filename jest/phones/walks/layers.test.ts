import { control, openApp, openLink, press, typeAndSubmit, waitForText } from './phone'

it('a sheet stays open below a screen that a link opens, and messages appear on every screen', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await press('Spanish L2')
  await waitForText('Settings')
  openLink('brimoai://app/new/streak')
  await waitForText('Next Milestone')
  await press('Back')

  await press('Settings')
  await press('Account')
  await press('Name')
  await waitForText('Change Name')
  await control('/faults', { path: '/user', method: 'PATCH', status: 500 })
  await typeAndSubmit('Name', 'Ana')
  await waitForText(/^Couldn't update your name/)
})

/*
 * Checks how sheets behave when something else happens: a link opens a screen over one, saving
 * fails in one, and one is saved while the keyboard is open.
 */
import { control, openApp, openLink, press, pressBack, typeAndSubmit, waitForText, waitUntilGone } from './phone'

it('a new screen closes the open sheet, which can be opened again, and messages appear in sheets', async () => {
  await openApp({ learner: { kind: 'returning' }, link: 'brimoai://app/new/conversation-history' })
  await press('Introduce yourself')
  await press('Soy')
  await waitForText('I am')
  openLink('brimoai://app/new/streak')
  await waitForText('Next Milestone')
  await waitUntilGone('I am')
  // iOS has no system Back button, so the screen's own is pressed there.
  if (process.env.EXPO_OS === 'android') await pressBack()
  else await press('Back')
  await press('Soy')
  await waitForText('I am')

  openLink('brimoai://app/new/settings/account')
  await press('Name')
  await waitForText('Change Name')
  // Requests a server error for the change of name, which the message below reports.
  await control('/faults', { path: '/user', method: 'PATCH', status: 500 })
  await typeAndSubmit('Name', 'Ana')
  await waitForText(/^Couldn't update your name/)

  await press('Name')
  await press('Save') // while the keyboard is open
  await waitUntilGone('Change Name')
})

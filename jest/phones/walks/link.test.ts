import { openApp, openLink, press, pressBack, visibleTexts, waitForText } from './phone'

it('a link opens its screen, at the start and while the app is running', async () => {
  await openApp({ learner: { kind: 'returning' }, link: 'brimoai://app/new/streak' })
  await waitForText('Next Milestone')
  await press('Back')
  await waitForText('Start')
  openLink('brimoai://app/new/vocab')
  await waitForText('Add vocab')

  // The app ignores a link inside another link. Otherwise Back would lead from the settings to the streak.
  openLink('brimoai://app/?__expo_url=https%3A%2F%2Fexample.com%2Fnew%2Fstreak')
  openLink('brimoai://app/new/settings')
  await waitForText('Sign Out')
  await press('Back')
  await waitForText('Add vocab')

  // A link closes an open action sheet, which would otherwise cover the new screen and receive the Back button.
  if (process.env.EXPO_OS !== 'android') return
  openLink('brimoai://app/new/settings')
  await press('About')
  await waitForText('Terms of Service')
  openLink('brimoai://app/new/streak')
  await waitForText('Next Milestone')
  expect(visibleTexts()).not.toContain('Terms of Service')
  await pressBack()
  await waitForText('Sign Out')
})

/*
 * Leads a signed-out learner from the language choice through a talk and sign-in to the first
 * plan.
 */
import { openApp, press, pressBack, talkUntil, waitForText } from './phone'

it('a new learner completes the onboarding and gets a plan', async () => {
  await openApp()
  await press('Get started')
  if (process.env.EXPO_OS === 'android') {
    await waitForText('French')
    // Back leads from the languages to the first screen, so the button must be pressed again.
    await pressBack()
    await press('Get started')
  }
  await press('French')
  await press('Continue')
  await talkUntil('Start learning')
  await press('Start learning')
  await press('Sign In With Google')
  await press(/@example\.com$/) // the last account is new to the app
  await waitForText('French L1')
  await waitForText('Ask for directions')
  await waitForText('Start')
})

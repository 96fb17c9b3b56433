/*
 * Opens the app without a learner, so that the path runs through the choice of a language, the
 * microphone, a first talk and the sign-in before the home appears.
 */
import { openApp, press, see, talkUntil } from './phone'

it('leads somebody new from the splash to a home with a plan', async () => {
  await openApp()
  await see('Hey there!')
  await press('Get started')
  await press('French')
  await press('Continue')
  await see("Let's enable your microphone")
  await talkUntil('Start learning')
  await press('Start learning')
  await press('Sign In With Google')
  await press(/@example\.com$/) // the last one is new to the app
  await see('French L1')
  await see('Ask for directions')
  await see('Start')
})

/*
 * Walks through the app with Android's Back button and checks after each step what is on the
 * screen. It goes back from a linked screen to a running talk, from a sheet, from nested settings,
 * and finally out of the app.
 */
import {
  drag,
  openApp,
  openLink,
  press,
  pressBack,
  pressBackTwice,
  waitForAppToClose,
  waitForText,
  waitUntilGone,
} from './phone'

/**
 * On iOS the walk is listed as skipped, since there is no system Back button to press.
 */
const onAndroid = process.env.EXPO_OS === 'android' ? it : it.skip

onAndroid('the Back button closes one screen at a time, and then the app', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await press('Start')
  await press('Allow Microphone')
  await drag("I'm listening", { y: -120 })
  await waitForText('Back to voice')
  openLink('brimoai://app/new/streak')
  await waitForText('Next Milestone')
  await pressBack()
  await waitForText('Back to voice')
  await pressBackTwice() // the quick second press does not end the talk
  await press('Help')
  await waitForText('Repeat slower')
  await pressBack()
  await waitUntilGone('Repeat slower')
  await pressBack()
  await waitForText('Start')

  await press('Spanish L2')
  await press('Settings')
  await press('Account')
  await waitForText('Name')
  await pressBack()
  await waitForText('Sign Out')
  await pressBack()
  await waitForText('Start')
  await pressBack()
  await waitForAppToClose()
})

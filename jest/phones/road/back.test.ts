/*
 * Goes into a conversation and into the settings, and returns with Android's back action; on other
 * systems the test is skipped. The `see` after each `pressBack` confirms one step before the next.
 */
import { openApp, press, pressBack, see, seeItClose } from './phone'

const onAndroid = process.env.EXPO_OS === 'android' ? it : it.skip

onAndroid('goes back one step at a time, and then leaves the app', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await press('Start')
  await press('Allow Microphone')
  await see('Transcript')
  pressBack()
  await see('Start')
  await press('Spanish L2')
  await press('Settings')
  await press('Account')
  await see('Name')
  pressBack()
  await see('Sign Out')
  pressBack()
  await see('Start')
  pressBack()
  await seeItClose()
})

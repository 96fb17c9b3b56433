import { drag, openApp, press, pressBack, waitForAppToClose, waitForText } from './phone'

const onAndroid = process.env.EXPO_OS === 'android' ? it : it.skip

onAndroid('the Back button closes one screen at a time, and then the app', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await press('Start')
  await press('Allow Microphone')
  await drag("I'm listening", { y: -120 })
  await waitForText('Back to voice')
  pressBack()
  await waitForText('Close')
  pressBack()
  await waitForText('Start')

  await press('Spanish L2')
  await press('Settings')
  await press('Account')
  await waitForText('Name')
  pressBack()
  await waitForText('Sign Out')
  pressBack()
  await waitForText('Start')
  pressBack()
  await waitForAppToClose()
})

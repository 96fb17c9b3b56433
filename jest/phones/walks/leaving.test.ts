/*
 * Sends the app to the background during a talk and checks what the phone's storage holds before,
 * during and after.
 */
import { drag, leaveApp, openApp, press, readKeptPractices, returnToApp, waitForText } from './phone'

it('an unfinished talk is stored while the app is in the background, where the phone may end it', async () => {
  await openApp({ learner: { kind: 'new' } })
  await drag('Introduce yourself', { x: -300 })
  await waitForText('Chat with Brimo')
  await press('Start')
  await press('Allow Microphone')
  await waitForText("I'm listening")
  await press('“I just want to talk about my day”')
  await waitForText('Tap to interrupt, hold to pause')
  // Nothing is stored yet, so the entry found below comes from leaving the app.
  expect(readKeptPractices()).toEqual([])
  leaveApp()
  expect(readKeptPractices()).toMatchObject([{ practice: { type: 'free_chat' } }])
  returnToApp()
  // Returning removes the entry, as the talk goes on.
  expect(readKeptPractices()).toEqual([])

  if (process.env.EXPO_OS !== 'android') return
  leaveApp()
  await waitForText('Reconnecting') // the app has left the voice room
  returnToApp()
  await waitForText("I'm listening")
})

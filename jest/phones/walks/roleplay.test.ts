/*
 * Walks through a whole roleplay, from a voice chat to the completion screen, and checks that
 * screens change without showing or closing the wrong one.
 */
import {
  drag,
  openApp,
  openLink,
  press,
  pressBack,
  pressTwice,
  visibleTexts,
  waitForText,
  waitUntilGone,
} from './phone'

it('a learner starts a roleplay in a chat without passing the home, and asks for help', async () => {
  await openApp({ learner: { kind: 'returning' } })
  await drag('Check in at a hotel', { x: -100 })
  await press('Start')
  await press('Allow Microphone')
  await waitForText("I'm listening")
  await press('“I want to start a roleplay”')
  await press('Practice with roleplay')

  // Collects the visible texts every 50 ms until the roleplay appears. The home might show only
  // briefly, so looking once at the end would miss it.
  const textsDuringTransition: string[] = []
  const timer = setInterval(() => textsDuringTransition.push(...visibleTexts()), 50)
  await waitForText('Word bank')
  clearInterval(timer)
  expect(textsDuringTransition).not.toContain('My progress') // a text of the home

  // Only Android has the system's back button, so the link and the return from it are tried only
  // there.
  if (process.env.EXPO_OS === 'android') {
    openLink('brimoai://app/new/streak')
    await waitForText('Next Milestone')
    await pressBack() // closes only the screen in front of the roleplay
    await waitUntilGone('Next Milestone')
  }
  await drag("I'm listening", { y: -120 })
  await pressTwice('Back to voice') // the second tap does not end the roleplay
  await press('Help')
  await press('Explain again')
  await waitForText('Explanation')
  await press('Got it')
  await waitUntilGone('Explanation')
  await press('Close')
  await waitForText('Roleplay complete!')
})

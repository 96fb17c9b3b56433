import { useSessionTransition } from '@/classic/session/useSessionTransition'
import {
  control,
  doubleTap,
  openApp,
  openLink,
  press,
  pressBack,
  talkUntil,
  waitForText,
  waitUntilSettled,
} from './phone'

it('a learner completes a session on the classic screens, sees the next one and signs out', async () => {
  await openApp({
    learner: { kind: 'new' },
    arm: 'control',
    device: 'iPhoneSE',
    fontScale: 1.3,
    link: 'brimoai://app/create/custom?mode=roleplay',
  })
  await press('Back') // beside a title that needs the whole width
  await doubleTap('Explore on my own') // the second tap does not open a library
  await (process.env.EXPO_OS === 'android' ? pressBack() : press('Back'))
  await press('Start')
  await press('gracias') // the sheet with this word closes when the celebration opens
  await talkUntil('Objective Complete')
  await doubleTap("I'm Committed") // the second tap does not skip the results
  await waitForText('5 new vocab')
  await press('Continue')
  await waitForText('Order a coffee')

  await press('Start')
  await waitForText('Tap to interrupt')
  openLink('brimoai://app/streak')
  await waitForText('Next Milestone')
  // Names its session: the walk on the other platform shares the sandbox.
  const { session } = useSessionTransition.getState()
  await control('/room', { action: 'end', conversation: (session as { id: number }).id })
  await waitUntilSettled()
  await press('Close') // the end of the session has not closed the screen in front of it
  await waitForText('Order a coffee')

  await press('Progress')
  await press('Introduce yourself')
  await waitForText('Review Session')
  await press('Close')
  await press('Settings')
  await press('Sign Out')
  await waitForText('Get Started')
})

import {
  drag,
  leaveApp,
  openApp,
  press,
  pressBack,
  pressTwice,
  returnToApp,
  talkUntil,
  typeAndSubmit,
  waitForText,
} from './phone'

it('a learner saves a word and practises it, first aloud, then on a card', async () => {
  // On this phone, the keyboard leaves the least space for a sheet.
  await openApp({ learner: { kind: 'new' }, link: 'brimoai://app/new/vocab', device: 'iPhoneSE', fontScale: 1.3 })
  await press('Add vocab')
  await press('Or add your own vocab')
  await typeAndSubmit('Type a word or phrase', 'queso')
  await (process.env.EXPO_OS === 'android' ? pressBack() : press('Back'))
  await press('Or add your own vocab') // the word is still there
  await press('Save 1 to Vocab')
  await pressTwice('Select') // the second tap does not leave the selection mode
  await press('Done')
  await press('Practice')
  if (process.env.EXPO_OS === 'android') {
    await waitForText("I'm listening")
    leaveApp()
    await waitForText('/days streak') // the practice has ended, so that the microphone is off
    returnToApp()
    await press('Practice')
  }
  await talkUntil(/^(Continue|Mastered)$/)
  await press(/^(Continue|Mastered)$/)
  await waitForText('Practice complete!')
  await press('Continue')
  await waitForText('1 Day Streak')
  await press('Continue')

  await press('Practice')
  await press('Practice Types')
  await press('Quick Review')
  await press('Keep going')
  await drag('el queso', { y: -120 })
  await waitForText('Practice complete!')
  await waitForText('100%')
})

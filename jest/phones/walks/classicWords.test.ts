import { drag, openApp, press, pressBack, reportedErrors, typeAndSubmit, waitForText } from './phone'

it('a learner saves a word on the classic screens, practises it and starts a streak', async () => {
  // On this phone, the keyboard leaves the least space for a sheet.
  await openApp({ learner: { kind: 'new' }, arm: 'control', device: 'iPhoneSE', fontScale: 1.3 })
  await press('Vocab')
  await press('Add Vocab')
  await press('Or add your own vocab')
  await typeAndSubmit('Type a word or phrase', 'queso')
  await (process.env.EXPO_OS === 'android' ? pressBack() : press('Back'))
  await press('Or add your own vocab') // the word is still there
  expect(reportedErrors()).not.toContain('VirtualizedLists') // a `FlatList` inside the sheet's scroll view
  await press('Save 1 to Vocab')
  await press('Practice All 1 Vocab')
  await press('Quick Review')
  await drag('el queso', { x: 200 })
  await press("I'm Committed")
  await press('Back to vocab')
  await waitForText('Mastered')
})

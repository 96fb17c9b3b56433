/*
 * Covers the vocabulary pages in a browser: generating, typing and speaking words, saving them
 * from a transcript, and mastering, deleting or practising saved ones. Words appear as checkboxes,
 * which `words` finds in page order, so tests choose them by index. Two tests put themselves
 * between the page and the generating socket to control which messages arrive; they set this up
 * before the page opens, because a route does not affect sockets that are already open. Two others
 * run once for each arm of the screens. The totals they expect build on the words that the
 * signed-in learner starts with.
 */
import { expect, type Page, test } from '@playwright/test'
import { chooseArm, failNext, getAsLearner, press, signIn, waitAfterTap } from './app.ts'
import { launchOptionsWithSpeech } from './microphone.ts'

// These options hold for all tests of the file, although only the first one speaks. Each second of
// speech is followed by 6 s of silence.
test.use({
  launchOptions: await launchOptionsWithSpeech({ speechSeconds: 1, silenceSeconds: 6 }),
  permissions: ['microphone'],
})

const words = (page: Page) => page.getByRole('checkbox')

test('a learner saves words about a topic and adds their own', async ({ page }) => {
  await signIn(page)
  await limitGeneratedWords(page, { max: 6 })
  await page.goto('/new/vocab')
  await expect(page.getByText('25', { exact: true }).first()).toBeVisible()

  await press(page, 'Add vocab')
  await page.getByPlaceholder(/^e.g/).fill('travel')
  await press(page, 'Generate 20 Vocab')
  await expect(words(page).nth(4)).toBeVisible()
  await press(page, 'Stop')
  // Index 4 must be visible before this loop, so the four words clicked here have all arrived.
  for (const index of [0, 1, 2, 3]) await words(page).nth(index).click()
  await page.keyboard.press('Escape') // back to the topic
  await press(page, 'Generate 20 Vocab')
  await expect(words(page).nth(4)).toBeVisible() // below the selected words
  await words(page).nth(4).click()
  await press(page, 'Save 5 to Vocab')
  // The learner started with 25 words and saved 5: four from the first list and one from the
  // second.
  await expect(page.getByText('30', { exact: true })).toHaveCount(2) // the total, and the last point of the chart

  await press(page, 'Add vocab')
  await page.getByText('Or add your own vocab').click()
  const wordInput = page.getByPlaceholder('Type a word or phrase')
  // The second word repeats the first one. Once the third one is counted, the server has answered for all of them.
  for (const word of ['isla', 'Isla.', 'leche']) {
    await wordInput.fill(word)
    await wordInput.press('Enter')
  }
  // Three entries give 2, because `Isla.` counts as the same word as `isla` despite its capital
  // and full stop.
  await expect(page.getByRole('button', { name: 'Save 2 to Vocab' })).toBeVisible()
  await expect(page.getByText('island')).toHaveCount(1)
  // The ellipsis marks a word that still waits for its translation. The repeated word must not
  // stay behind in that state.
  await expect(page.getByText('Isla.…')).toBeHidden()

  await press(page, 'Speak')
  await expect(page.getByRole('button', { name: 'Save 3 to Vocab' })).toBeVisible()
  // Listening to a word closes the microphone, because an iPhone plays nothing while it is open.
  await page.getByRole('button', { name: 'Listen' }).last().click()
  await expect(page.getByRole('button', { name: 'Stop' })).toBeHidden()
  // The server fails to save the words. The learner sees an error and tries again.
  await failNext(page, '/user_vocab', { method: 'POST', status: 500 })
  // Matches any number in the label, since further spoken words can change the 3 before the click.
  const save = page.getByRole('button', { name: /^Save/ })
  await save.click()
  await expect(page.getByRole('alert')).toContainText("Couldn't save your words")
  await expect(page.getByText(/…$/)).toHaveCount(0) // the last spoken word may still wait for its translation
  await waitAfterTap(page)
  await save.click()
  await expect(save).toBeHidden()

  await page.reload()
  await expect(page.getByText('island')).toBeVisible()
})

for (const { screens, arm, path } of [
  { screens: 'new', arm: 'test', path: '/new/vocab' },
  { screens: 'classic', arm: 'control', path: '/vocab' },
]) {
  test(`a learner goes back while adding words on the ${screens} screens, and finds them again`, async ({ page }) => {
    // The arm is chosen before signing in and opening the page, so the first screen already
    // belongs to it.
    await chooseArm(page, arm)
    await signIn(page, { kind: 'new' })
    await page.goto(path)
    await page.getByRole('button', { name: /^add vocab$/i }).click()
    await page.getByText('Or add your own vocab').click()
    const field = page.getByPlaceholder('Type a word or phrase')
    await field.fill('queso')
    await page.getByRole('button', { name: 'Add', exact: true }).dblclick() // the second tap starts no recording
    await expect(page.getByText('cheese')).toBeVisible()
    await field.fill('leche')

    await page.goBack()
    await page.getByText('Or add your own vocab').click()
    // Going back closed the form, but the word that was typed and not yet added is still in its
    // field.
    await expect(field).toHaveValue('leche')
    await field.press('Enter')
    await expect(page.getByText('milk')).toBeVisible()
    await expect(field).toBeFocused()
    // `queso` was added before going back and `leche` after it. A total of 2 shows that the first
    // one was kept.
    await press(page, 'Save 2 to Vocab')
    await expect(field).toBeHidden()
    await expect(page.getByText('cheese')).toBeVisible()
  })
}

for (const { screens, arm, transcript } of [
  { screens: 'new', arm: 'test', transcript: '/new/conversation-transcript?userConversationId=' },
  { screens: 'classic', arm: 'control', transcript: '/session_results?id=' },
]) {
  test(`a learner whose app is in the learned language saves a word on the ${screens} screens`, async ({ page }) => {
    await chooseArm(page, arm)
    await signIn(page, { language: 'English' })
    // Takes the learner's first conversation. Its transcript must contain `station` as a text of
    // its own for the click below.
    const [talk] = await getAsLearner(page, '/api/conversations?language=English')
    await page.goto(transcript + talk.id)
    await page.getByText('station', { exact: true }).first().click()
    await expect(page.getByText('No translation found')).toBeVisible()
    await press(page, 'Save to Vocab')
    await expect(page.getByRole('button', { name: 'Saved to Vocab' })).toBeVisible()
    const savedWord = () => getAsLearner(page, '/backend/rest/v1/user_vocab?text=eq.station')
    // The list must have exactly one row, so a word saved twice fails too. The missing translation
    // is stored as null and does not prevent saving.
    await expect.poll(savedWord).toMatchObject([{ translation: null }])
  })
}

test('a learner who has saved all words reads that there are no new ones', async ({ page }) => {
  await signIn(page)
  await page.routeWebSocket(/\/vocab\/generate/, (socket) => {
    // Once this handler is set, messages from the server reach the page only through
    // `socket.send`. Those of the page still go to the server by themselves. Dropping the
    // generated words but passing on the rest makes the page see a generation that ends without
    // any.
    socket.connectToServer().onMessage((message) => {
      if (!String(message).includes('vocab_generation_stream')) socket.send(message)
    })
  })
  await page.goto('/new/vocab')
  await press(page, 'Add vocab')
  await press(page, 'Generate 20 Vocab')
  await expect(page.getByText('No new vocabulary')).toBeVisible()
  await expect(page.getByRole('button', { name: /^Save/ })).toBeHidden()
})

test('a learner marks words as mastered, deletes some and practises others', async ({ page }) => {
  await signIn(page)
  await page.goto('/new/vocab')
  await press(page, 'Select')
  // Selects ten words by keyboard. That is the limit: the eleventh, at index 10, can no longer be
  // selected.
  for (let index = 0; index < 10; index++) await words(page).nth(index).press(' ')
  await expect(words(page).nth(10)).toBeDisabled()
  await press(page, 'Mark as mastered')
  await press(page, 'Confirm')
  // The ten words join three that were mastered before.
  await expect(page.getByRole('tab', { name: 'Mastered (13)' })).toBeVisible()

  await page.getByRole('tab', { name: 'Mastered (13)' }).click()
  await press(page, 'Select')
  await words(page).first().click()
  await press(page, 'Delete')
  await press(page, 'Cancel')
  // Cancelling keeps the selection, so the word can be deleted without choosing it again. That
  // leaves 13 - 1 = 12.
  await press(page, 'Delete')
  await press(page, 'Confirm')
  await expect(page.getByRole('tab', { name: 'Mastered (12)' })).toBeVisible()
  // The count after a reload comes from stored data, so it shows that the deletion was saved.
  await page.reload()
  await expect(page.getByRole('tab', { name: 'Mastered (12)' })).toBeVisible()

  await press(page, 'Select')
  await words(page).first().click()
  await press(page, 'Practice (1)')
  await expect(page).toHaveURL(/\/new\/home/)
})

/** Drops all generated words after the first `max` ones, so that generating never ends by itself. */
const limitGeneratedWords = (page: Page, { max }: { max: number }) =>
  page.routeWebSocket(/\/vocab\/generate/, (socket) => {
    // Counted for each socket, so a new connection gets its full number again. This variable hides
    // the `words` function of the file.
    let words = 0
    socket.connectToServer().onMessage((message) => {
      // Only messages with this text raise the count. With `max` 6, the sixth still passes and the
      // seventh is dropped, as is any later one with this text, including one that would report
      // the end. Other messages pass at any time.
      if (String(message).includes('vocab_generation') && ++words > max) return
      socket.send(message)
    })
  })

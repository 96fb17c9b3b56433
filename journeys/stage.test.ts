import { expect, type Page, test } from '@playwright/test'
import { getAsLearner, signIn, waitAfterTap } from './app.ts'
import { drag, hold } from './finger.ts'
import { launchOptionsWithSpeech } from './microphone.ts'

test.use({ launchOptions: await launchOptionsWithSpeech(), permissions: ['microphone'] })

test('a learner interrupts, pauses and answers the tutor', async ({ page }) => {
  const stage = await openStage(page, { show_subtitles: true })
  const resume = stage.button('Tap to resume')
  // If the tutor stops speaking before the press, try again in its next turn.
  await expect(async () => {
    if (await resume.isVisible()) return
    await stage.expectTutorSpeaking()
    await stage.holdTutor()
    await expect(resume).toBeVisible({ timeout: 5000 })
  }).toPass()
  await stage.tapTutor('Tap to resume')
  await stage.expectTutorSpeaking()
  await waitAfterTap(page)
  await stage.tapTutor()
  await expect(stage.button("I'm listening")).toBeVisible()

  // The simulated microphone plays speech and then silence, which ends the learner's turn.
  await stage.expectTutorSpeaking()
  await expect(stage.button('Listen')).toBeVisible() // a button of the suggested answer
  await page.getByPlaceholder('Type your turn').fill('Sí, por favor.')
  await page.keyboard.press('Enter')
  await stage.expectTutorSpeaking()

  await stage.button('Transcript').click()
  await expect(page.getByText('Sí, por favor.')).toBeVisible()
  await waitAfterTap(page)
  await stage.button('Back to voice').first().click() // the tutor in the header
  await waitAfterTap(page)
  await stage.button('Close').click()
  await expect(stage.button('Talk with the tutor')).toBeVisible()
  const preferences = await getAsLearner(page, '/api/user/preferences')
  expect(preferences.show_subtitles).toBe(true) // only the learner switches the subtitles off
})

test('a learner looks up and saves a word in the transcript, with a single request', async ({ page }) => {
  await countSounds(page)
  // Without hands-free mode, the tutor waits for the learner, so no new message moves the transcript during a click.
  const stage = await openStage(page, { hands_free_mode: false })
  const requests = countRequests(page)
  await stage.openTranscript()
  const word = page.getByTestId('transcript').getByText('bienvenido', { exact: true })

  await word.click()
  await stage.button('Save to Vocab').click()
  await expect(stage.button('Saved to Vocab')).toBeVisible()
  const [saved] = await getAsLearner(page, '/backend/rest/v1/user_vocab?text=eq.bienvenido')
  expect(saved).toMatchObject({ language: 'Spanish', translation: 'welcome' })
  await stage.button('Close').last().click()
  await expect(stage.button('Saved to Vocab')).toBeHidden()
  await word.click()
  await expect(stage.button('Saved to Vocab')).toBeVisible()
  expect(requests('/vocab/metadata')).toBe(1)
  await stage.button('Close').last().click()
  await expect(stage.button('Saved to Vocab')).toBeHidden()

  const translate = page.getByTestId('transcript').getByRole('button', { name: 'Translate' })
  for (const pressed of ['true', 'false', 'true']) {
    await translate.click()
    await expect(translate).toHaveAttribute('aria-pressed', pressed)
  }
  expect(requests('/translate')).toBe(1)

  const sounds = () => page.evaluate(() => Number(document.body.dataset.sounds ?? 0))
  const listen = page.getByTestId('transcript').getByRole('button', { name: 'Listen' })
  for (const heard of [1, 2]) {
    // A click does nothing while the text is still being read aloud.
    await expect(async () => {
      await listen.click()
      await expect.poll(sounds, { timeout: 2000 }).toBe(heard)
    }).toPass()
  }

  await stage.button('More actions').last().click()
  const reported = page.waitForResponse(/\/flag$/)
  await page.getByText('Report message').click()
  expect((await reported).ok()).toBe(true) // the server rejects reports about conversations of others
})

test('a swipe hides the subtitles, and holding the footer below the transcript records speech', async ({ page }) => {
  const stage = await openStage(page, { hands_free_mode: false, show_subtitles: true })
  await expect(stage.button('Hold to speak')).toBeVisible()
  await page.touchscreen.tap(FOOTER.x, FOOTER.y)
  // While the subtitles are shown, the transcript's footer does not record. So it has the same label as the other two
  // buttons that close the transcript.
  await expect(stage.button('Back to voice')).toHaveCount(3)
  await page.keyboard.press('Escape')
  await expect(stage.button('Listen')).toBeVisible() // a button of the suggested answer, which also receives touches
  await drag(page, { x: 200, y: 560 }, { x: 200, y: 680 })
  await expect.poll(async () => (await getAsLearner(page, '/api/user/preferences')).show_subtitles).toBe(false)

  await stage.openTranscript()
  const release = await hold(page, FOOTER)
  await expect(stage.button('Release to send')).toBeVisible()
  await release()
  await expect(stage.button('Release to send')).toBeHidden()
})

/** A point in the footer of the stage, and of the transcript. */
const FOOTER = { x: 200, y: 830 }

async function openStage(page: Page, preferences?: object) {
  const { session } = await signIn(page, { kind: 'returning' })
  const headers = { Authorization: `Bearer ${session.access_token}` }
  if (preferences) await page.request.patch('/api/user/preferences', { headers, data: preferences })
  await page.goto('/dev/stage')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const tutor = (caption = 'Tap to interrupt, hold to pause') => button(caption)
  const stage = {
    button,
    expectTutorSpeaking: () => expect(tutor()).toBeVisible(),
    tapTutor: (caption?: string) => tutor(caption).click(),
    holdTutor: () => tutor().click({ delay: 700 }),
    /** Only works without hands-free mode. */
    async openTranscript() {
      await expect(button('Hold to speak')).toBeVisible()
      await page.touchscreen.tap(FOOTER.x, FOOTER.y)
      await expect(button('Back to voice')).toHaveCount(2) // the transcript has stopped moving
    },
  }
  await button('Talk with the tutor').click()
  await stage.expectTutorSpeaking()
  return stage
}

/** Counts the texts that are read aloud. The tutor's voice is not included, because it comes from the voice room. */
const countSounds = (page: Page) =>
  page.addInitScript(() => {
    const { start } = AudioBufferSourceNode.prototype
    AudioBufferSourceNode.prototype.start = function (...when) {
      const { dataset } = document.body
      dataset.sounds = String(Number(dataset.sounds ?? 0) + 1)
      return start.apply(this, when)
    }
  })

function countRequests(page: Page) {
  const posted: string[] = []
  page.on('request', (request) => request.method() === 'POST' && posted.push(request.url()))
  return (path: string) => posted.filter((address) => address.endsWith(path)).length
}

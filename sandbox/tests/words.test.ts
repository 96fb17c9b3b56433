/*
 * Checks the vocabulary functions: words generated for a topic over a WebSocket, exercises and
 * word explanations over the API, and the lookup of typed words. Apart from the lookup, which is
 * called directly, each test creates its own learner, whose token identifies the requests.
 */
import { waitFor } from '@testing-library/dom'
import { startSandbox } from '@/core/testing/sandbox'
import { lookUp } from '../course/lookUp'
import { createLearner } from './caller'

startSandbox()

// The topic is free text: "my favourite food" leads to the same first word as "food". A topic that
// matches nothing still gets words, starting with "hello".
it.each([
  ['food', 'Spanish', 'coffee'],
  ['my favourite food', 'Spanish', 'coffee'],
  ['travel', 'French', 'room'],
  ['travel by train', 'Spanish', 'ticket'],
  ['book a room', 'Spanish', 'room'],
  ['doctor', 'Spanish', 'it hurts'],
  ['restaurant', 'Italian', 'coffee'],
  ['what your quasar does', 'Spanish', 'hello'],
])('generates words about "%s" in %s, starting with "%s"', async (topic, language, first) => {
  const { session } = await createLearner({ kind: 'new' })
  // The token goes into the address because a browser's WebSocket can't send an authorization
  // header.
  const query = new URLSearchParams({ token: session.access_token, topic, language })
  const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/api/vocab/generate?${query}`)
  const frames: { data?: { vocab: { translation: string } } }[] = []
  socket.addEventListener('message', (event) => frames.push(JSON.parse(event.data)))
  // The first word is expected in the second frame, so one frame is not enough.
  await waitFor(() => expect(frames.length).toBeGreaterThan(1))
  socket.close()
  expect(frames[1]?.data?.vocab.translation).toBe(first)
})

it("asks for words in the learner's native language", async () => {
  const learner = await createLearner({ language: 'German', nativeLanguage: 'Spanish' })
  const { body: vocabItems } = await learner.api('GET', '/vocab/list?language=German')
  const { body: exercises } = await learner.api('POST', '/vocab/practice/generate', { vocabItems })
  // Exercises without a prompt become empty arrays and vanish.
  const prompts = exercises.flatMap(({ data }: { data: { prompt?: string } }) => data.prompt ?? [])
  expect(prompts).toContain('¿Cómo se dice “la manzana”?')
})

// The sentence turns the plain noun into part of an idiom. It is written with a curved apostrophe
// and the requested word with a straight one, so both must count as the same.
it.each([
  [undefined, 'la hora'],
  ['Non vedo l’ora!', 'non vedo l’ora (qué ganas)'],
])('explains the word "l’ora" in the sentence %s: %s', async (contextSentence, translation) => {
  const learner = await createLearner({ language: 'Italian', nativeLanguage: 'Spanish' })
  const request = { text: "l'ora", language: 'Italian', contextSentence }
  expect((await learner.api('POST', '/vocab/metadata', request)).body).toMatchObject({ translation })
})

// Case, punctuation and a missing article don't matter, and either language finds the same entry.
it.each(['agua', 'Eau.', "l'eau", 'el agua'])('finds the French word for water when a learner types "%s"', (typed) => {
  expect(lookUp(typed, 'French', 'Spanish')).toMatchObject({ text: "l'eau", translation: 'el agua' })
})

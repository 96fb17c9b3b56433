/*
 * Sends real HTTP and WebSocket requests to a running sandbox and checks the answers against the
 * schemas that the app itself uses. The first test walks through a table of calls, and the others
 * follow single stories such as a streak, a new plan or a broken session. Tests that need stored
 * data create their own learner, so they do not disturb each other. Requests to `/control` set up
 * what a learner cannot cause, such as faults, slow plans and closed sockets.
 */
import { once } from 'node:events'
import { get } from 'node:http'
import { waitFor } from '@testing-library/dom'
import type { z } from 'zod'
import * as conversation from '@/core/records/conversation'
import * as plan from '@/core/records/plan'
import * as topic from '@/core/records/topic'
import * as user from '@/core/records/user'
import * as vocabulary from '@/core/records/vocabulary'
import { startSandbox } from '@/core/testing/sandbox'
import { getTimeZone } from '@/core/time'
import { createLearner, request } from './caller'

startSandbox()

const word = { text: 'el café', language: 'Spanish', native_language: 'English' }
/**
 * Each entry holds the method, the path, the body and the schema of the answer. The calls run from
 * top to bottom for the same learner, so the order can matter: preferences are null until the
 * PATCH above their GET has stored some. The placeholders in braces are filled in by the test.
 */
const calls: [method: string, path: string, body: unknown, record: z.ZodType][] = [
  ['GET', '/user', undefined, user.UserSchema],
  ['PATCH', '/user', { display_name: 'Bea' }, user.UserSchema],
  ['GET', '/user/streak', undefined, user.CheckStreakResponseSchema],
  ['GET', '/user/stats', undefined, user.HomeStatsResponseSchema],
  ['PATCH', '/user/preferences', { show_tip: false }, user.UserPreferencesInputSchema.partial()],
  ['GET', '/user/preferences', undefined, user.UserPreferencesSchema],
  ['PATCH', '/user/language', { language: 'Spanish' }, user.ActiveLanguageSchema],
  ['POST', '/translate', word, user.TranslationResponseSchema],
  ['POST', '/romanize', word, user.RomanizationResponseSchema],
  ['POST', '/segment', word, user.SegmentsResponseSchema],
  ['POST', '/segment/batch', { texts: ['a b', 'c'], language: 'French' }, user.SegmentsBatchResponseSchema],
  ['GET', '/user/plan?language=Spanish', undefined, plan.PlanResponseSchema],
  ['GET', '/user/plan/exists?language=Spanish', undefined, plan.PlanExistsSchema],
  ['GET', '/objectives/{objective}/results', undefined, plan.ObjectiveResultsSchema],
  ['GET', '/objectives/{objective}/transcript', undefined, conversation.ConversationTranscriptResponseSchema],
  ['GET', '/conversations?language=Spanish', undefined, conversation.ConversationHistoryResponseSchema],
  ['GET', '/conversations/all?language=Spanish', undefined, conversation.UserConversationsResponseSchema],
  ['GET', '/conversations/{conversation}/transcript', undefined, conversation.ConversationTranscriptResponseSchema],
  ['POST', '/sessions', { deviceInfo: '{}' }, conversation.ConversationInitializationResponseSchema],
  ['POST', '/free-chats', { deviceInfo: '{}' }, conversation.ConversationInitializationResponseSchema],
  ['POST', '/calibrations', { intent: 'goal' }, conversation.ConversationInitializationResponseSchema],
  ['POST', '/lessons', { goal: 'Food', overview: [] }, conversation.ConversationInitializationResponseSchema],
  [
    'POST',
    '/roleplays',
    { userRole: 'Guest', aiRole: 'Waiter', scenario: 'A full café' },
    conversation.ConversationInitializationResponseSchema,
  ],
  ['POST', '/sessions/{conversation}/connect', {}, conversation.ConversationConnectResponseSchema],
  ['POST', '/vocab/practice', {}, conversation.PracticeInitializationResponseSchema],
  ['GET', '/roleplays/recent?language=Spanish', undefined, conversation.RecentRoleplaysResponseSchema.min(1)],
  ['GET', '/lessons/recent?language=Spanish', undefined, conversation.RecentLessonsResponseSchema.min(1)],
  ['POST', '/lessons/suggestions', {}, conversation.LessonGoalResponseSchema],
  ['POST', '/roleplays/suggestions', {}, conversation.RoleplayScenarioResponseSchema],
  [
    'POST',
    '/roleplays/response-suggestions',
    { conversationHistory: [{ role: 'assistant', message: '¿Qué tal?' }], randomize: false },
    conversation.ResponseSuggestionResponseSchema,
  ],
  ['GET', '/free-chats/topics?language=English', undefined, topic.LibraryTopicsResponseSchema],
  ['POST', '/user-topics', { text: 'A waiter is rude', language: 'Spanish' }, topic.CreateUserTopicResponseSchema],
  ['GET', '/user-topics?language=Spanish', undefined, topic.UserTopicsResponseSchema],
  ['GET', '/vocab/list?language=Spanish', undefined, vocabulary.UserVocabResponseSchema.length(25)],
  ['POST', '/vocab/metadata', { text: 'leche', language: 'Spanish' }, vocabulary.VocabMetadataResponseSchema],
]

it('answers every request in the format that the app expects', async () => {
  const ana = await createLearner()
  const { body: stored } = await ana.api('GET', '/user/plan?language=Spanish')
  // A new learner already has a completed chapter, whose first objective and its first
  // conversation supply the ids for the paths.
  const [objective] = stored.completed_chapters[0].objectives
  for (const [method, template, body, record] of calls) {
    const path = template.replace('{objective}', objective.id).replace('{conversation}', objective.conversations[0].id)
    const answer = await ana.api(method, path, body)
    // `toEqual` ignores undefined properties, so `problem` passes exactly when the schema accepts
    // the body. The path is compared too, so that a failure shows which call it was.
    expect({ path, status: answer.status, problem: record.safeParse(answer.body).error }).toEqual({ path, status: 200 })
  }
  const saved = await ana.api('GET', '/vocab/list?language=Spanish')
  const exercises = await ana.api('POST', '/vocab/practice/generate', { vocabItems: saved.body.slice(0, 6) })
  const types = vocabulary.VocabExerciseResponseSchema.parse(exercises.body).map((exercise) => exercise.type)
  // As sets, the types may come in any order and repeat, but six words must produce all three
  // kinds and no other.
  expect(new Set(types)).toEqual(new Set(['repeat', 'fill_in', 'speak']))
})

it('rejects invalid requests with a status and a message', async () => {
  const ana = await createLearner()
  // Requests without a session also get the faults that other tests simulate, so use a path that has none.
  expect((await request('GET', '/api/conversations')).status).toBe(401)
  // One extra character at the end is enough to make the token invalid.
  expect((await request('GET', '/api/conversations', undefined, `${ana.session.access_token}x`)).status).toBe(401)
  expect(await ana.api('GET', '/nothing')).toMatchObject({ status: 404, body: { error: 'Unknown path /api/nothing' } })
  expect(await ana.api('PATCH', '/user', { display_name: 7 })).toMatchObject({ status: 400 })
  expect(await ana.api('PATCH', '/user', { unknown: 7 })).toMatchObject({ status: 400 })
  // This body has the right format, so the answer is 404 instead of 400.
  expect(await ana.api('PATCH', '/user/language', { language: 'French' })).toMatchObject({ status: 404 })
})

// The learner's native language differs from the language of the text, so a translated answer
// would no longer contain "You". Searching the whole body as text keeps the check independent of
// its structure.
it.each([
  ['the words of a sentence', '/segment', 'You look lost'],
  ["a learner's words", '/vocab/metadata', 'You'],
])('does not translate %s', async (_, path, text) => {
  const ana = await createLearner({ nativeLanguage: 'Spanish' })
  const { body } = await ana.api('POST', path, { text, language: 'English' })
  expect(JSON.stringify(body)).toContain('You')
})

it('stores every preference that the app knows', async () => {
  const ana = await createLearner()
  expect((await ana.api('GET', '/user/preferences')).body).toBeNull() // there are none until the first change
  // Even an empty change creates the record, which the reads below need.
  await ana.api('PATCH', '/user/preferences', {})
  // `required()` makes every optional preference mandatory, so one that the server does not return
  // fails here.
  const read = async () =>
    user.UserPreferencesInputSchema.required().parse((await ana.api('GET', '/user/preferences')).body)
  // Flipping each boolean makes sure that a change the server ignored shows up as a difference.
  // Other values are sent back as they are.
  const turned = Object.entries(await read()).map(([key, value]) => [key, typeof value === 'boolean' ? !value : value])
  await ana.api('PATCH', '/user/preferences', Object.fromEntries(turned))
  expect(await read()).toEqual(Object.fromEntries(turned))
})

// The answer is 404, as for a conversation that does not exist.
it('does not let learners open the conversations of others', async () => {
  const [ana, leo] = [await createLearner(), await createLearner()]
  const { body } = await ana.api('POST', '/free-chats', {})
  expect((await leo.api('POST', `/free-chats/${body.id}/connect`, {})).status).toBe(404)
  expect((await leo.api('GET', `/conversations/${body.id}/transcript`)).status).toBe(404)
  const report = { response: '¡Hola!', mode: 'free_chat' }
  expect((await leo.api('POST', `/conversations/${body.id}/flag`, report)).status).toBe(404)
  // The same report succeeds for the owner, which shows that the 404 above was not caused by its
  // content.
  expect((await ana.api('POST', `/conversations/${body.id}/flag`, report)).status).toBe(204)
})

it('raises the streak once a day', async () => {
  const ana = await createLearner()
  const practice = { type: 'session', language: 'Spanish', duration: 60, timezone: getTimeZone() }
  const before = await ana.api('GET', '/user/streak')
  // Six days in a row that end yesterday: the streak is still alive, although today is missing.
  // The first practice makes it 7, and the second one today changes nothing.
  expect(before.body).toMatchObject({ streak: 6, hasPracticedToday: false, streakWasBroken: false })
  expect((await ana.api('POST', '/user/practice', practice)).body).toMatchObject({
    newStreak: 7,
    streakIncreased: true,
  })
  expect((await ana.api('POST', '/user/practice', practice)).body).toMatchObject({
    newStreak: 7,
    streakIncreased: false,
  })
})

it('builds a new plan, and keeps the old one in the history', async () => {
  const ana = await createLearner()
  const read = async () => (await ana.api('GET', '/user/plan?language=Spanish')).body
  const before = await read()
  // Makes the generation take 2 seconds. If it were immediate, the read after the calibration
  // could miss the status "generating".
  await request('POST', `/control/learners/${ana.id}/plan`, { seconds: 2 })
  expect(before).toMatchObject({ status: 'ready', completed_chapters: [{ title: 'First conversations' }] })

  await ana.api('POST', '/user/plan/calibrate', { language: 'Spanish', goal: 'travel', insights: [] })
  // `toEqual` also checks that no chapters are sent while the plan is being made.
  expect(await read()).toEqual({ status: 'generating' })
  await waitFor(async () => expect(await read()).toMatchObject({ status: 'ready' }))
  // The completed chapter moves to the history unchanged in status, and the active one follows it
  // as "stopped" under its old id.
  expect(await read()).toMatchObject({
    completed_chapters: [],
    historical_chapters: [{ status: 'completed' }, { id: before.active_chapter.id, status: 'stopped' }],
    active_chapter: { title: 'On the road' },
  })
})

// Both learners study Korean, so the title shows that the plan is written in the native language
// and not in the one being learned.
it.each([
  ['English', 'At work'],
  ['Spanish', 'En el trabajo'],
])('saves the onboarding plan of a new learner whose native language is %s', async (native_language, title) => {
  // This kind of learner has a session but no user record, which is a valid state with status 200
  // and not an error.
  const leo = await createLearner({ kind: 'recordless' })
  expect(await leo.api('GET', '/user')).toEqual({ status: 200, body: null })
  await request('POST', `/control/learners/${leo.id}/plan`, { seconds: 0 })
  const wish = { language: 'Korean', goal: 'work', level: 1, native_language }
  // The draft is generated before the user exists. It is stored last, after the user and the
  // language have been created, and is sent back exactly as parsed here.
  const draft = plan.OnboardingPlanResponseSchema.parse(
    (await leo.api('POST', '/user/plan/onboarding/generate', wish)).body,
  )
  await leo.api('POST', '/users', { email: 'leo@example.com', display_name: 'Leo', native_language })
  await leo.api('POST', '/user/language/onboarding', { language: 'Korean', level: 1, goal: 'work' })
  expect((await leo.api('POST', '/user/plan/onboarding', draft)).body).toEqual({ success: true })
  // Success does not have to mean that the plan is ready at once, so the test asks until it is.
  await waitFor(async () => {
    const stored = await leo.api('GET', '/user/plan?language=Korean')
    expect(stored.body).toMatchObject({ status: 'ready', active_chapter: { title } })
  })
})

it('simulates the errors set at /control/faults', async () => {
  const ana = await createLearner()
  // Limited to one learner and two requests, so that the fault does not reach other tests and
  // wears off by itself.
  await request('POST', '/control/faults', { path: '/user/streak', status: 503, times: 2, learner: ana.id })
  const answers = [1, 2, 3].map(() => ana.api('GET', '/user/streak'))
  // The three requests run at the same time, and any of them may be the one that succeeds. Sorting
  // makes the result independent of that.
  expect((await Promise.all(answers)).map((answer) => answer.status).sort()).toEqual([200, 503, 503])
  await request('POST', `/control/learners/${ana.id}/plan`, { status: 'failed' })
  expect((await ana.api('GET', '/user/plan?language=Spanish')).body).toEqual({ status: 'failed' })
})

// An ignored misspelling would look like a setting without effect, so unknown keys must be refused
// by name. An empty path means `/control` itself.
it.each([
  ['', { tutorPase: 6 }, 'body: Unrecognized key: "tutorPase"'],
  ['/faults', { path: '/user', code: 500 }, 'body: Unrecognized key: "code"'],
  ['/learners', { kind: 'new', langauge: 'French' }, 'body: Unrecognized key: "langauge"'],
])('reports a misspelt name in a request to /control%s', async (path, body, error) => {
  expect(await request('POST', `/control${path}`, body)).toMatchObject({ status: 400, body: { error } })
})

it.each([
  ['another website', { Origin: 'https://evil.example' }],
  ['a page with DNS rebinding', { Host: 'evil.example' }],
])('does not let %s use /control', async (_, headers) => {
  // Node's `get` sends these headers as given, whereas a browser's `fetch` does not allow setting
  // `Origin` or `Host`.
  const call = get(`${process.env.SANDBOX_ADDRESS}/control/google`, { headers })
  const [answer] = await once(call, 'response')
  // Discards the body, because an answer that nobody reads would keep its connection busy.
  answer.resume()
  expect(answer.statusCode).toBe(403)
})

it('keeps running after a WebSocket request with an invalid URL', async () => {
  // The path `//` announces a host but names none, so `new URL` throws on it. The second request
  // then shows that the server is still there.
  await once(new WebSocket(`${location.origin.replace('http', 'ws')}//`), 'error')
  expect(await request('GET', '/control')).toMatchObject({ status: 200 })
})

it('streams words one by one, and adds what the learner types', async () => {
  const ana = await createLearner()
  // Collects the frames from the moment the socket is created, so the greeting cannot be missed.
  const open = (task: string) => {
    const query = `token=${ana.session.access_token}&language=Spanish&native_language=English&topic=hotel`
    const socket = new WebSocket(`${location.origin.replace('http', 'ws')}/api/vocab/${task}?${query}`)
    const frames: { type: string; data: { text?: string; vocab: { text: string } } }[] = []
    socket.addEventListener('message', (event) => frames.push(JSON.parse(event.data)))
    return { socket, frames }
  }
  const [generate, add] = [open('generate'), open('add')]
  await once(add.socket, 'open')
  // Must be ignored without closing the socket: it yields no message type, and the next message
  // still gets its answers.
  add.socket.send('not json')
  add.socket.send(JSON.stringify({ type: 'user_typed_input', data: { text: 'Breakfast' } }))
  // Twenty words with 150 ms before each take at least 3 seconds. "Breakfast" needs 9 × 30 ms + 1
  // second, about 1.3 seconds, so its frames have arrived by then and need no wait of their own.
  await waitFor(() => expect(generate.frames.at(-1)?.type).toBe('vocab_generation_done'))
  expect(add.frames.map((frame) => frame.type)).toEqual(['session_initialized', 'vocab_started', 'vocab_stream'])
  // The learner typed the English word, and the entry still has the Spanish one as its text.
  expect(add.frames[2]?.data.vocab).toMatchObject({ text: 'el desayuno', translation: 'breakfast' })
  // The number must match `GENERATED_WORDS` in `words.ts`, and the topic must offer at least that
  // many words the learner has not saved.
  expect(generate.frames.map((frame) => frame.type)).toEqual([
    'session_initialized',
    ...Array(20).fill('vocab_generation_stream'),
    'vocab_generation_done',
  ])
  // Listens before asking for the close, since the event could otherwise pass unnoticed while the
  // request is still awaited.
  const closing = once(add.socket, 'close')
  await request('POST', '/control/sockets', { code: 4000, learner: ana.id })
  const [closed] = await closing
  expect(closed.code).toBe(4000)
})

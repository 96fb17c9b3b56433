/*
 * Calls the endpoint functions against the sandbox server, to show that its answers fit the
 * schemas and that related calls work together. One returning learner is signed in before the
 * tests and shared by them. Some tests delete or add data of that learner, so a new test should
 * not assume that everything is still in its initial state.
 */
import { getClientCapabilities, getDeviceInfo } from '../device'
import { signInLearner, startSandbox } from '../testing/sandbox'
import { getTimeZone } from '../time'
import * as conversations from './conversations'
import * as language from './language'
import * as plan from './plan'
import * as topics from './topics'
import * as user from './user'
import * as vocabulary from './vocabulary'

startSandbox()
// The client logs each failed call as an error. This keeps the 404 that a test below provokes out
// of the output.
beforeEach(() => jest.spyOn(console, 'error').mockImplementation())

/**
 * `deviceInfo` is a JSON string inside the body, while `clientCapabilities` stays an object.
 */
const client = { deviceInfo: JSON.stringify(getDeviceInfo()), clientCapabilities: getClientCapabilities() }
/**
 * The accents and the inverted question mark matter for the token test, which must get back each
 * character. Other calls override the text or the language.
 */
const text = { text: 'Hola, ¿qué tal?', language: 'Spanish', nativeLanguage: 'English' }

// The tests below need data that this learner already has: saved words, a recent lesson and
// roleplay, and a completed objective.
beforeAll(async () => {
  await signInLearner('returning')
})

/** Each call validates the response with its schema, and rejects if it is invalid. */
it.each<[string, () => Promise<unknown>]>([
  ['user', () => user.getUser()],
  ['stats', () => user.getStats()],
  ['preferences', () => user.getUserPreferences()],
  ['change of preferences', () => user.updateUserPreferences({ tutor_voice: 'verse' })],
  ['change of the account', () => user.updateUser({ display_name: 'Ana' })],
  ['native language', () => user.updateNativeLanguage('English')],
  ['plan exists', () => plan.checkIfPlanExists('Spanish')],
  ['plan', () => plan.getPlan('Spanish')],
  ['topics', () => topics.getTopics('English')],
  ['lesson library', () => conversations.getLessonLibrary()],
  ['roleplay library', () => conversations.getRoleplayLibrary()],
  ['suggested lesson', () => conversations.getGeneratedLesson()],
  ['suggested scenario', () => conversations.getGeneratedScenario()],
  ['history', () => conversations.getConversationHistory('Spanish')],
  ['all conversations', () => conversations.getAllConversations('Spanish')],
  ['practice room', () => conversations.createPractice()],
  ['word details', () => vocabulary.fetchVocabMetadata({ text: 'manzana', language: 'Spanish' })],
  ['speech', () => language.fetchTTS({ ...text, voice: 'sage' })],
  ['translation', () => language.fetchTranslation({ ...text, text: 'manzana' })],
  ['romanization', () => language.fetchRomanization({ ...text, text: '안녕하세요', language: 'Korean' })],
])('returns valid data: %s', async (_, call) => {
  // An answer that fails its schema rejects and so fails the test. `undefined` passes, which suits
  // calls that resolve without a value.
  await expect(call()).resolves.not.toBeNull()
})

it('splits a text into tokens without losing a character', async () => {
  const tokens = await language.fetchSegments(text.text, 'Spanish')
  // Tokens come in groups, so they are flattened before joining. A missing space or punctuation
  // mark would make the texts differ.
  expect(tokens.flat().join('')).toBe(text.text)
  // The first entry must equal the result of the single call, which also proves the order. "Sí" is
  // one group with one token.
  expect(await language.fetchSegmentsBatch([text.text, 'Sí'], 'Spanish')).toEqual([tokens, [['Sí']]])
})

// Each row has a name, a function that creates the talk and one that joins it by id. They are
// wrapped in functions so that nothing is sent before the learner is signed in.
it.each<[string, () => Promise<{ id: number }>, (id: number) => Promise<{ token: string }>]>([
  [
    'roleplay',
    () => conversations.createRoleplay({ userRole: 'Guest', aiRole: 'Waiter', scenario: 'Order', ...client }),
    (id) => conversations.connectRoleplay(id, client),
  ],
  [
    'lesson',
    () => conversations.createLesson({ goal: 'Greet people', overview: [], ...client }),
    (id) => conversations.connectLesson(id, client),
  ],
  ['session', () => conversations.createSession(client), (id) => conversations.connectSession(id, client)],
  ['free chat', () => conversations.createFreeChat(client), (id) => conversations.connectFreeChat(id, client)],
  ['calibration', () => conversations.createCalibration(client), (id) => conversations.connectCalibration(id, client)],
  [
    'onboarding',
    () => conversations.createNewOnboarding({ targetLanguage: 'Spanish', nativeLanguage: 'English', ...client }),
    conversations.connectOnboarding,
  ],
])('creates a %s and joins it again', async (_, create, connect) => {
  const { id } = await create()
  expect((await connect(id)).token).toBeTruthy()
  // Nobody has spoken yet, so the transcript exists but is empty. The same function reads it for
  // each kind of talk.
  expect(await conversations.getUserConversationTranscript(id)).toMatchObject({ transcript: [] })
})

it('deletes lessons, roleplays and topics', async () => {
  // Only the first entry is taken and deleted. The empty lists at the end therefore also require
  // that the learner had just one of each.
  const [lesson] = await conversations.getRecentLessons('Spanish')
  const [roleplay] = await conversations.getRecentRoleplays('Spanish')
  const topic = await topics.createUserTopic('Buying flowers', 'Spanish')
  // Stops with a clear message if the learner lacks the data, and tells TypeScript that both
  // values exist below.
  if (!lesson || !roleplay) throw new Error('Nothing recent')
  // The report names the roleplay's id, so it is sent while the roleplay still exists.
  await conversations.flagAIResponse('¡Hola!', roleplay.id, 'roleplay')

  await conversations.deleteLesson(lesson.id)
  await conversations.deleteRoleplay(roleplay.id)
  await topics.deleteUserTopic(topic.id)
  expect(await conversations.getRecentLessons('Spanish')).toEqual([])
  expect(await conversations.getRecentRoleplays('Spanish')).toEqual([])
  expect(await topics.getUserTopics('Spanish')).toEqual([])
})

it('creates exercises for saved words', async () => {
  const words = (await vocabulary.getUserVocab('Spanish')).slice(0, 5)
  const exercises = await vocabulary.generateVocabPractice(words)
  // Sets are compared because a word may have several exercises, in any order. Each chosen word
  // must occur, and no other word may.
  expect(new Set(exercises.map(({ vocab }) => vocab.id))).toEqual(new Set(words.map(({ id }) => id)))
})

it('reads the results and the transcript of an objective', async () => {
  const answer = await plan.getPlan('Spanish')
  // Gives false if the plan is not ready, and undefined if no chapter or objective is completed.
  // The next line stops the test in both cases.
  const objective = answer.status === 'ready' && answer.completed_chapters[0]?.objectives[0]
  if (!objective) throw new Error('No objective done')
  expect((await plan.getObjectiveResults(objective.id)).title).toBe(objective.title)
  expect((await plan.getObjectiveTranscript(objective.id)).transcript).not.toEqual([])
  // No objective has the id 0. The 404 is not retried and reaches the caller as the error's
  // status.
  await expect(plan.getObjectiveResults(0)).rejects.toMatchObject({ status: 404 })
})

it('counts one practice a day for the streak', async () => {
  // `as const` keeps "session" and "Spanish" as literal types. Otherwise `type` would widen to any
  // string.
  const practice = {
    type: 'session',
    language: 'Spanish',
    duration: 60,
    timezone: getTimeZone(),
    practiceData: { spokenTurns: 4 },
  } as const
  // This holds only if the learner has not practised yet today.
  const { newStreak, streakIncreased } = await user.completePractice(practice)
  expect(streakIncreased).toBe(true)
  // The same practice again must leave the streak alone: if the first call returned 5, this one
  // returns 5 too, with no increase.
  expect(await user.completePractice(practice)).toMatchObject({ newStreak, streakIncreased: false })
  expect(await user.checkStreak()).toMatchObject({ streak: newStreak, hasPracticedToday: true })
})

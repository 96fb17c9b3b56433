/*
 * Drives the backend with the real Supabase client and with plain HTTP requests, and compares its
 * sessions, rows and error codes with what that client expects. The `/control` paths stand beside
 * the backend and supply what a test can't make through the client: Google tokens and ready
 * learners. A test that needs rights passes a learner's session to a client with `setSession`, and
 * the queries after it run as that learner. Expected failures are read from the `error` of an
 * answer, because the client returns them instead of throwing.
 */
import { startSandbox } from '@/core/testing/sandbox'
import { createBackendClient, createLearner, request } from './caller'

startSandbox()

/**
 * `rejected` travels in the body along with the person, so one helper makes both the token that
 * the backend must refuse and the one that it must accept.
 */
async function idTokenFor(person: object, rejected = false) {
  return (await request('POST', '/control/google', { ...person, rejected })).body.idToken as string
}

it('links an anonymous learner to a Google account, and signs in to it again', async () => {
  const client = createBackendClient()
  const events: string[] = []
  // Stores the event together with the anonymous flag of its session, so "USER_UPDATED false"
  // shows that the event already carried the converted user.
  client.auth.onAuthStateChange((event, session) => {
    events.push(`${event} ${session?.user.is_anonymous}`)
  })
  const { data: first } = await client.auth.signInAnonymously()
  const person = (await request('GET', '/control/google')).body.at(-1)

  // The refused attempt comes first, on the same client. The link that follows shows that a
  // refusal leaves the anonymous session usable.
  const refused = await client.auth.linkIdentity({ provider: 'google', token: await idTokenFor(person, true) })
  expect(refused.error?.status).toBe(400)
  const linked = await client.auth.linkIdentity({ provider: 'google', token: await idTokenFor(person) })
  expect(linked.data.user).toMatchObject({ id: first.user?.id, is_anonymous: false, email: person.email })
  // `arrayContaining` ignores the order and any further events, such as the initial one that the
  // client sends to a new listener.
  expect(events).toEqual(expect.arrayContaining(['SIGNED_IN true', 'USER_UPDATED false']))
  expect((await client.auth.refreshSession()).error).toBeNull()
  await client.auth.signOut()

  // The second client has its own storage key and starts without a session. Its anonymous learner
  // can't take an identity that is already linked, but signing in with that identity leads back to
  // the first learner's id.
  const other = createBackendClient()
  await other.auth.signInAnonymously()
  const taken = await other.auth.linkIdentity({ provider: 'google', token: await idTokenFor(person) })
  expect(taken.error?.code).toBe('identity_already_exists')
  const back = await other.auth.signInWithIdToken({ provider: 'google', token: await idTokenFor(person) })
  expect(back.data.user?.id).toBe(first.user?.id)
})

it('rejects the session of a deleted account', async () => {
  const ana = await createLearner()
  await ana.api('DELETE', '/user')
  // Sends the token that was issued before the deletion. It must fail because its session is gone,
  // even though the token itself has not changed.
  const answer = await request('GET', '/backend/auth/v1/user', undefined, ana.session.access_token)
  expect(answer).toMatchObject({ status: 403, body: { code: 'session_not_found' } })
})

it('lets learners read and change only their own rows', async () => {
  const [ana, leo] = [await createLearner(), await createLearner()]
  const client = createBackendClient()
  await client.auth.setSession(leo.session)
  // The quotes, the SQL comment mark and the comma inside a tag would break a statement or an
  // array that is put together without escaping. The next check expects them back unchanged.
  const word = { user_id: leo.id, language: 'Spanish', text: `l'eau"; --`, tags: ['a,b', 'c'] }

  const { data: saved } = await client.from('user_vocab').insert([word]).select()
  expect(saved).toMatchObject([{ ...word, id: expect.any(Number), mastered: false }])
  // 42501 is the Postgres code for insufficient privilege. Writing a row for someone else is an
  // error, while reading someone else's rows just gives an empty list.
  expect((await client.from('user_vocab').insert({ ...word, user_id: ana.id })).error?.code).toBe('42501')
  expect((await client.from('user_vocab').select('id').eq('user_id', ana.id)).data).toEqual([])
  // Asks for Ana's count with Leo's session, so the Spanish word that Leo has just saved must not
  // appear in it.
  const usage = await client.rpc('get_cumulative_weekly_vocab_usage', { p_user_id: ana.id, p_language: 'Spanish' })
  expect(usage.data.at(-1).cumulative_vocab_count).toBe(0)

  await client.from('user_vocab').delete().in('id', [saved?.[0].id])
  expect((await client.from('user_vocab').select('id').eq('text', word.text)).data).toEqual([])
})

it('updates the existing row when upserting the same key', async () => {
  const ana = await createLearner()
  const client = createBackendClient()
  await client.auth.setSession(ana.session)
  const settings = client.from('user_notification_settings')
  const row = { user_id: ana.id, type: 'practice_reminder' }
  // The three calls share one key. The first stores true and 17:00. The second names no time, so
  // it changes only `enabled` to false and 17:00 stays. The third ignores duplicates, so its true
  // is dropped and the row keeps false and 17:00.
  await settings.upsert({ ...row, enabled: true, preferred_time: '17:00' }, { onConflict: 'user_id,type' })
  await settings.upsert({ ...row, enabled: false }, { onConflict: 'user_id,type' })
  await settings.upsert({ ...row, enabled: true }, { onConflict: 'user_id,type', ignoreDuplicates: true })
  expect((await settings.select('enabled, preferred_time')).data).toEqual([{ enabled: false, preferred_time: '17:00' }])
  expect((await client.functions.invoke('schedule-notifications')).data).toEqual({ scheduled: 0 })
})

/**
 * Each entry has a name, a path and the expected status. `languages` can be read without a
 * session, as the single row test does, so its 400s come from the query and not from missing
 * rights.
 */
const refused: [string, string, number][] = [
  ['an unknown table', '/users', 404],
  ['an unknown column', '/languages?select=name,secret', 400],
  ['a statement as a column', '/languages?select=name;drop table languages', 400],
  ['a statement as an order', '/languages?order=name;drop table languages', 400],
  ['an unknown filter', '/languages?id=regex.1', 400],
  ['a value of the wrong type', '/languages?id=eq.one', 400],
  // Requests without a session also get the faults that other tests simulate, so use a table that has none.
  ["reading learners' rows without a session", '/user_push_tokens', 401],
]
it.each(refused)('rejects %s', async (_name, path, status) => {
  expect(await request('GET', `/backend/rest/v1${path}`)).toMatchObject({
    status,
    body: { message: expect.any(String) },
  })
})

it('returns an error when a query for a single row finds none or two', async () => {
  const client = createBackendClient()
  expect((await client.from('languages').select('name').eq('name', 'Korean').single()).data).toEqual({ name: 'Korean' })
  // `single` accepts exactly one row. PGRST116 stands for both other cases: no row for Klingon,
  // and two rows for the ids 1 and 2.
  expect((await client.from('languages').select('name').eq('name', 'Klingon').single()).error?.code).toBe('PGRST116')
  expect((await client.from('languages').select('name').in('id', [1, 2]).single()).error?.code).toBe('PGRST116')
})

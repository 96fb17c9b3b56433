import { type Context, Hono } from 'hono'
import { z } from 'zod'
import { asServer, singleRow } from '../database/database.ts'
import { readBody } from '../httpErrors.ts'
import { type GooglePerson, readGoogleToken } from './google.ts'
import { type Account, describeAccount, describeSession, readCaller, startSession } from './session.ts'

/** Sign-in endpoints, compatible with Supabase Auth. */
export const auth = new Hono()

auth.post('/signup', async (context) => {
  const { email } = await readBody(context, z.object({ email: z.string().optional() }))
  if (email) return refuse(422, 'email_provider_disabled', 'Only anonymous sign-ups are possible here')
  const account = singleRow(await asServer<Account>`insert into auth.users (is_anonymous) values (true) returning *`)
  return context.json(await startSession(account))
})

auth.post('/token', async (context) => {
  if (context.req.query('grant_type') === 'refresh_token') {
    const { refresh_token } = await readBody(context, z.object({ refresh_token: z.string() }))
    return renewSession(refresh_token)
  }

  if (context.req.query('grant_type') === 'id_token') {
    const body = await readBody(context, z.object({ id_token: z.string(), link_identity: z.boolean().default(false) }))
    const person = await readGoogleToken(body.id_token)
    // This error has no code, so the app can't distinguish it from a gateway's.
    if (!person) return context.json({ error: 'invalid request', error_description: 'Bad ID token' }, 400)
    if (!body.link_identity) return context.json(await startSession(await signIn(person)))

    const caller = await readOpenSession(context)
    if (caller instanceof Response) return caller
    if (await findByIdentity(person)) return refuse(422, 'identity_already_exists', 'Identity is already linked')
    if (await findByEmail(person)) return refuse(400, 'email_exists', 'A user with this email address already exists')
    return context.json(await startSession(await linkIdentity(caller.id, person)))
  }

  return refuse(400, 'validation_failed', 'unsupported_grant_type')
})

auth.get('/user', async (context) => {
  const account = await readOpenSession(context)
  if (account instanceof Response) return account
  const identities = await asServer`select provider, identity_data from auth.identities where user_id = ${account.id}`
  return context.json({ ...describeAccount(account), identities })
})

auth.post('/logout', async (context) => {
  const account = await readOpenSession(context)
  if (account instanceof Response) return account
  if (context.req.query('scope') === 'local') await asServer`delete from auth.sessions where id = ${account.session_id}`
  else await asServer`delete from auth.sessions where user_id = ${account.id}`
  return context.body(null, 204)
})

/** Errors have this format if the client asks for it, as the current Supabase client does. */
const refuse = (status: number, code: string, message: string) =>
  Response.json({ code, message }, { status, headers: { 'X-Supabase-Api-Version': '2024-01-01' } })

type OpenSession = Account & { session_id: string; refresh_token: string }

/** Returns the caller's account, or the response if there is no session. */
async function readOpenSession(context: Context) {
  const authorization = context.req.header('Authorization')
  if (!authorization) return refuse(401, 'no_authorization', 'This endpoint requires a valid Bearer token')
  const caller = await readCaller(authorization)
  if (!caller) return refuse(403, 'bad_jwt', 'Invalid or expired access token')
  const [session] = await asServer<OpenSession>`
    select users.*, sessions.id as session_id, refresh_token
    from auth.sessions join auth.users on users.id = sessions.user_id where sessions.id = ${caller.sessionId}`
  return session ?? refuse(403, 'session_not_found', 'Session from session_id claim in JWT does not exist')
}

/**
 * Each renewal replaces the refresh token: "abc.1" becomes "abc.2". The previous token still works, because the client
 * may not have received the response. An older one ends the session, because it may have been stolen.
 */
async function renewSession(token: string) {
  const [family = '', count = 0] = token.split('.')
  const next = `${family}.${Number(count) + 1}`
  await asServer`update auth.sessions set refresh_token = ${next} where refresh_token = ${token}`
  const [session] = await asServer<OpenSession>`
    select users.*, sessions.id as session_id, refresh_token
    from auth.sessions join auth.users on users.id = sessions.user_id
    where split_part(refresh_token, '.', 1) = ${family}`
  if (!session) return refuse(400, 'refresh_token_not_found', 'Invalid Refresh Token: Refresh Token Not Found')
  if (session.refresh_token === next) return Response.json(await describeSession(session, session.session_id, next))
  await asServer`delete from auth.sessions where id = ${session.session_id}`
  return refuse(400, 'refresh_token_already_used', 'Invalid Refresh Token: Already Used')
}

async function findByIdentity(person: GooglePerson) {
  const [account] = await asServer<Account>`
    select users.* from auth.identities join auth.users on users.id = identities.user_id
    where provider = 'google' and provider_id = ${person.sub}`
  return account
}

async function findByEmail(person: GooglePerson) {
  const [account] = await asServer<Account>`select * from auth.users where email = ${person.email}`
  return account
}

/**
 * Signs in to the account with this identity or email address, or to a new one. Only this copies the name to the
 * account, not `linkIdentity`.
 */
export async function signIn(person: GooglePerson) {
  let account = await findByIdentity(person)
  if (!account) {
    const owner = await findByEmail(person)
    const { id } = owner ?? singleRow(await asServer<Account>`insert into auth.users default values returning *`)
    account = await linkIdentity(id, person)
  }
  const metadata = { name: person.name, full_name: person.name, email: person.email, email_verified: true }
  return singleRow(
    await asServer<Account>`
    update auth.users set raw_user_meta_data = ${metadata} where id = ${account.id} returning *`,
  )
}

/** Adds a Google identity to an account. The account keeps its id, and so all data from before the sign-in. */
async function linkIdentity(accountId: string, person: GooglePerson) {
  await asServer`insert into auth.identities (provider, provider_id, user_id, identity_data)
    values ('google', ${person.sub}, ${accountId}, ${person})`
  return singleRow(
    await asServer<Account>`
    update auth.users set email = ${person.email}, is_anonymous = false, updated_at = now(),
      raw_user_meta_data = ${{ email_verified: true }},
      raw_app_meta_data = ${{ provider: 'google', providers: ['google'] }}
    where id = ${accountId} returning *`,
  )
}

import { Hono } from 'hono'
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
    const [session] = await asServer<Account & { session_id: string }>`
      select users.*, sessions.id as session_id from auth.sessions join auth.users on users.id = sessions.user_id
      where refresh_token = ${refresh_token}`
    if (!session) return refuse(400, 'refresh_token_not_found', 'Invalid Refresh Token: Refresh Token Not Found')
    return context.json(await describeSession(session, session.session_id, refresh_token))
  }

  if (context.req.query('grant_type') === 'id_token') {
    const body = await readBody(context, z.object({ id_token: z.string(), link_identity: z.boolean().default(false) }))
    const person = await readGoogleToken(body.id_token)
    if (!person) return refuse(400, 'bad_jwt', 'Bad ID token')
    const known = await findByIdentity(person)
    if (!body.link_identity) return context.json(await startSession(known ?? (await createAccount(person))))

    const caller = await readCaller(context.req.header('Authorization'))
    if (!caller) return refuse(401, 'no_authorization', 'Linking an identity needs a session')
    if (known) return refuse(422, 'identity_already_exists', 'Identity is already linked to another user')
    return context.json(await startSession(await linkIdentity(caller.learnerId, person)))
  }

  return refuse(400, 'validation_failed', 'unsupported_grant_type')
})

auth.get('/user', async (context) => {
  const caller = await readCaller(context.req.header('Authorization'))
  if (!caller) return refuse(401, 'bad_jwt', 'Invalid or expired access token')
  const [account] = await asServer<Account>`
    select users.* from auth.sessions join auth.users on users.id = sessions.user_id
    where sessions.id = ${caller.sessionId}`
  if (!account) return refuse(403, 'session_not_found', 'Session from session_id claim in JWT does not exist')
  return context.json(describeAccount(account))
})

auth.post('/logout', async (context) => {
  const caller = await readCaller(context.req.header('Authorization'))
  if (!caller) return refuse(401, 'bad_jwt', 'Invalid or expired access token')
  if (context.req.query('scope') === 'local') await asServer`delete from auth.sessions where id = ${caller.sessionId}`
  else await asServer`delete from auth.sessions where user_id = ${caller.learnerId}`
  return context.body(null, 204)
})

const refuse = (status: number, error_code: string, msg: string) =>
  Response.json({ code: status, error_code, msg }, { status })

async function findByIdentity(person: GooglePerson) {
  const [account] = await asServer<Account>`
    select users.* from auth.identities join auth.users on users.id = identities.user_id
    where provider = 'google' and provider_id = ${person.sub}`
  return account
}

export async function createAccount(person: GooglePerson) {
  const account = singleRow(await asServer<Account>`insert into auth.users default values returning *`)
  return linkIdentity(account.id, person)
}

/** Adds a Google identity to an account. The account keeps its id, and so all data from before the sign-in. */
async function linkIdentity(accountId: string, person: GooglePerson) {
  await asServer`insert into auth.identities (provider, provider_id, user_id, identity_data)
    values ('google', ${person.sub}, ${accountId}, ${person})`
  return singleRow(
    await asServer<Account>`
    update auth.users set email = ${person.email}, is_anonymous = false, updated_at = now(),
      raw_user_meta_data = ${{ name: person.name, full_name: person.name, email: person.email }},
      raw_app_meta_data = ${{ provider: 'google', providers: ['google'] }}
    where id = ${accountId} returning *`,
  )
}

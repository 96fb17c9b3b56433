import { randomBytes } from 'node:crypto'
import { asServer, only } from '../database/database.ts'
import { settings } from '../settings.ts'
import { sign, verify } from '../signing.ts'

export type Account = {
  id: string
  email: string | null
  is_anonymous: boolean
  raw_user_meta_data: Record<string, unknown>
  raw_app_meta_data: Record<string, unknown>
  created_at: Date
  updated_at: Date
}

/** Who sends a request, as the access token tells. */
export type Caller = { learnerId: string; sessionId: string; isAnonymous: boolean }

const AUDIENCE = 'authenticated'

export async function startSession(account: Account) {
  const refreshToken = randomBytes(24).toString('base64url')
  const session = only(
    await asServer<{ id: string }>`
    insert into auth.sessions (user_id, refresh_token) values (${account.id}, ${refreshToken}) returning id`,
  )
  return describeSession(account, session.id, refreshToken)
}

/** A session in the form in which the backend client keeps it. */
export async function describeSession(account: Account, sessionId: string, refreshToken: string) {
  const user = describeAccount(account)
  const claims = {
    sub: account.id,
    role: AUDIENCE,
    session_id: sessionId,
    email: user.email,
    is_anonymous: user.is_anonymous,
    app_metadata: user.app_metadata,
    user_metadata: user.user_metadata,
  }
  return {
    access_token: await sign(AUDIENCE, claims, settings.sessionSeconds),
    token_type: 'bearer',
    expires_in: settings.sessionSeconds,
    expires_at: Math.floor(Date.now() / 1000) + settings.sessionSeconds,
    refresh_token: refreshToken,
    user,
  }
}

export const describeAccount = (account: Account) => ({
  id: account.id,
  aud: AUDIENCE,
  role: AUDIENCE,
  email: account.email ?? '',
  phone: '',
  is_anonymous: account.is_anonymous,
  app_metadata: account.raw_app_meta_data,
  user_metadata: account.raw_user_meta_data,
  identities: [],
  created_at: account.created_at,
  updated_at: account.updated_at,
})

/** The caller behind an `Authorization` header, or null when there is none or its token does not hold. */
export async function readCaller(authorization: string | undefined): Promise<Caller | null> {
  const claims = await verify(AUDIENCE, authorization?.replace(/^Bearer /i, '') ?? '')
  if (!claims?.sub) return null
  return { learnerId: claims.sub, sessionId: String(claims.session_id), isAnonymous: claims.is_anonymous === true }
}

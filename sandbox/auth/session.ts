import { randomBytes } from 'node:crypto'
import type { Context } from 'hono'
import { asServer, singleRow } from '../database/database.ts'
import { settings } from '../settings.ts'
import { signToken, verifyToken } from '../signing.ts'

export type Account = {
  id: string
  email: string | null
  is_anonymous: boolean
  raw_user_meta_data: Record<string, unknown>
  raw_app_meta_data: Record<string, unknown>
  created_at: Date
  updated_at: Date
}

/** The sender of a request, read from the access token. */
export type Caller = { learnerId: string; sessionId: string }

const AUDIENCE = 'authenticated'

export async function startSession(account: Account) {
  const refreshToken = randomBytes(24).toString('base64url')
  const session = singleRow(
    await asServer<{ id: string }>`
    insert into auth.sessions (user_id, refresh_token) values (${account.id}, ${refreshToken}) returning id`,
  )
  return describeSession(account, session.id, refreshToken)
}

/** Signs a new access token, and returns the session in the format of the Supabase client. */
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
    access_token: await signToken(AUDIENCE, claims, settings.sessionSeconds),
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

/** Returns whether a request has no session. The Supabase client then sends the public API key as the token. */
export function isFromVisitor({ req }: Context) {
  const authorization = req.header('Authorization')
  return !authorization || authorization === `Bearer ${req.header('apikey')}`
}

/** Reads the caller from an `Authorization` header. Returns null if the token is missing, invalid or expired. */
export async function readCaller(authorization: string | undefined): Promise<Caller | null> {
  const claims = await verifyToken(AUDIENCE, authorization?.replace(/^Bearer /i, '') ?? '')
  if (!claims?.sub) return null
  return { learnerId: claims.sub, sessionId: String(claims.session_id) }
}

/** Returns false after a sign-out, and if the account was deleted. Tokens stay valid until they expire. */
export async function isSessionOpen({ sessionId }: Caller) {
  const sessions = await asServer`select id from auth.sessions where id = ${sessionId}`
  return sessions.length > 0
}

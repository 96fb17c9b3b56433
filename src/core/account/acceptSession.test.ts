/*
 * Checks `acceptSession` as a pure function, with one row for each combination of event, held
 * session and announced session.
 */
import type { AuthChangeEvent, Session } from '@supabase/supabase-js'
import { acceptSession } from './AuthController'

const session = (id: string, is_anonymous = false) => ({ user: { id, is_anonymous } }) as Session

/**
 * Has the same id as `ana`, so the two differ only in `is_anonymous`, as before and after linking
 * an identity.
 */
const guest = session('ana', true)
const ana = session('ana')
const ben = session('ben')

// `toBe` compares identity: `session('ana')` equals `ana` in content but is another object, so
// these rows fail if the held session is replaced.
it.each<[AuthChangeEvent, string, Session | null | undefined, Session | null, Session | null | undefined]>([
  ['INITIAL_SESSION', 'opens the stored session', undefined, ana, ana],
  ['INITIAL_SESSION', 'without a session does not mean signed out', undefined, null, undefined],
  ['SIGNED_IN', 'accepts another learner', ana, ben, ben],
  ['SIGNED_IN', 'of the same learner causes no new check', ana, session('ana'), ana],
  ['SIGNED_IN', 'accepts an anonymous user whose linked identity was not known yet', guest, ana, ana],
  ['USER_UPDATED', 'accepts an anonymous user who has linked an identity', guest, ana, ana],
  ['USER_UPDATED', 'changes nothing for a learner who has an identity', ana, session('ana'), ana],
  ['TOKEN_REFRESHED', 'changes nothing', ana, session('ana'), ana],
  ['SIGNED_OUT', 'removes the session', ana, null, null],
])('%s %s', (event, _, held, announced, accepted) => expect(acceptSession(held, event, announced)).toBe(accepted))

import type { AuthChangeEvent, Session } from '@supabase/supabase-js'
import { acceptSession } from './AuthController'

const session = (id: string, is_anonymous = false) => ({ user: { id, is_anonymous } }) as Session

const guest = session('ana', true)
const ana = session('ana')
const ben = session('ben')

it.each<[AuthChangeEvent, string, Session | null | undefined, Session | null, Session | null | undefined]>([
  ['INITIAL_SESSION', 'opens the stored session', undefined, ana, ana],
  ['INITIAL_SESSION', 'leaves open whether there is none', undefined, null, undefined],
  ['SIGNED_IN', 'takes another person', ana, ben, ben],
  ['SIGNED_IN', 'keeps the same person, so that nothing is checked again', ana, session('ana'), ana],
  ['USER_UPDATED', 'takes a guest who now has an identity', guest, ana, ana],
  ['USER_UPDATED', 'keeps a learner who had one', ana, session('ana'), ana],
  ['TOKEN_REFRESHED', 'changes nothing', ana, session('ana'), ana],
  ['SIGNED_OUT', 'forgets the learner', ana, null, null],
])('%s %s', (event, _, held, announced, accepted) => expect(acceptSession(held, event, announced)).toBe(accepted))

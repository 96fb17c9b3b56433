import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { asServer } from '../database/database.ts'
import { signToken, verifyToken } from '../signing.ts'

/** A Google account. This file replaces Google: it lists accounts to sign in with, and signs their ID tokens. */
export const GooglePerson = z.object({ sub: z.string(), email: z.string(), name: z.string() })
export type GooglePerson = z.infer<typeof GooglePerson>

const AUDIENCE = 'google-sign-in'

/** Returns the accounts that have signed in before, and a new one. */
export async function listGooglePeople(): Promise<GooglePerson[]> {
  const known = await asServer<{ identity_data: GooglePerson }>`
    select identity_data from auth.identities where provider = 'google' order by created_at`
  return [...known.map((identity) => identity.identity_data), newGooglePerson(known.length)]
}

/** The first name is always Alex, because the scripted learner says "my name is Alex" in the onboarding. */
const SURNAMES = ['Hale', 'Okafor', 'Lindqvist', 'Raman', 'Moreau', 'Whitfield']

export function newGooglePerson(index = 0): GooglePerson {
  const name = `Alex ${SURNAMES[index % SURNAMES.length]}`
  const sub = randomUUID()
  return { sub, name, email: `${name.toLowerCase().replace(' ', '.')}.${sub.slice(0, 8)}@example.com` }
}

export const createGoogleToken = (person: GooglePerson) => signToken(AUDIENCE, person, 300)

export async function readGoogleToken(token: string): Promise<GooglePerson | null> {
  return GooglePerson.safeParse(await verifyToken(AUDIENCE, token)).data ?? null
}

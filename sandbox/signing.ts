import { randomBytes } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { type JWTPayload, jwtVerify, SignJWT } from 'jose'
import { settings } from './settings.ts'

const ownKey = readOrCreateKey()

/** Signs a token for one audience. `verifyToken` rejects it for any other. */
export function signToken(audience: string, claims: JWTPayload, lifeInSeconds: number, key = ownKey) {
  return new SignJWT(claims)
    .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
    .setAudience(audience)
    .setIssuedAt()
    .setExpirationTime(`${lifeInSeconds}s`)
    .sign(key)
}

/** Returns the claims, or null if the token is forged, expired or for another audience. */
export async function verifyToken(
  audience: string | undefined,
  token: string,
  key = ownKey,
): Promise<JWTPayload | null> {
  try {
    return (await jwtVerify(token, key, { audience, algorithms: ['HS256'] })).payload
  } catch {
    return null
  }
}

/** Creates the key at the first start, so that the repository contains none. */
function readOrCreateKey() {
  const file = join(settings.dataFolder, 'signing-key')
  if (!existsSync(file)) {
    mkdirSync(settings.dataFolder, { recursive: true })
    writeFileSync(file, randomBytes(32), { mode: 0o600 })
  }
  return readFileSync(file)
}

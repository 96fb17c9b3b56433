import type { MiddlewareHandler } from 'hono'
import { fail } from '../httpErrors.ts'
import { ownAddresses } from '../ownAddresses.ts'

/**
 * Rejects requests from other websites, which could otherwise sign in as anybody.
 * Checking the host of the request as well prevents DNS rebinding.
 */
export const onlyOwnPages: MiddlewareHandler = async ({ req }, next) => {
  if (!isThisMachine(req.url) || !isThisMachine(req.header('Origin') ?? req.url))
    return fail(403, 'Only pages of this machine can use the control address')
  await next()
}

function isThisMachine(address: string) {
  const host = URL.parse(address)?.hostname ?? ''
  return host === 'localhost' || ownAddresses().includes(host)
}

import type { MiddlewareHandler } from 'hono'
import { ownAddresses } from '../ownAddresses.ts'
import { problem } from '../problem.ts'

/**
 * Rejects requests from other websites, which could otherwise sign in as anybody.
 * Checking the host of the request as well prevents DNS rebinding.
 */
export const onlyOwnPages: MiddlewareHandler = async ({ req }, next) => {
  if (!isOwn(req.url) || !isOwn(req.header('Origin') ?? req.url))
    return problem(403, 'Only pages of this machine can use the control address')
  await next()
}

function isOwn(address: string) {
  const host = URL.parse(address)?.hostname ?? ''
  return host === 'localhost' || ownAddresses().includes(host)
}

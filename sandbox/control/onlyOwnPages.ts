import type { MiddlewareHandler } from 'hono'
import { ownAddresses } from '../ownAddresses.ts'
import { problem } from '../problem.ts'

/** Any page that the browser has open could otherwise sign in as anybody, also by giving this machine a name of its own. */
export const onlyOwnPages: MiddlewareHandler = async ({ req }, next) => {
  if (!isOwn(req.url) || !isOwn(req.header('Origin') ?? req.url))
    return problem(403, 'Only pages of this machine can use the control address')
  await next()
}

function isOwn(address: string) {
  const host = URL.parse(address)?.hostname ?? ''
  return host === 'localhost' || ownAddresses().includes(host)
}

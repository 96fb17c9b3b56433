import { redirectSystemPath } from '@/routes/+native-intent'

// The router never asks the link filter in a browser, so the address passes it here, before the router reads it.
const address = location.pathname + location.search
const allowed = redirectSystemPath({ path: address, initial: true })
if (allowed !== address) history.replaceState(null, '', allowed)

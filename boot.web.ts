import '@/platform/browserBack'
import '@/platform/focusReturn'
import '@/platform/quickTaps'
import '@/platform/spaceKey'
import { redirectSystemPath } from '@/routes/+native-intent'

// The router never asks the link filter in a browser, so the address passes it here, before the router reads it.
const address = location.pathname + location.search
const allowed = redirectSystemPath({ path: address, initial: true })
if (allowed !== address) history.replaceState(null, '', allowed)

// The router shows nothing of the app at an address without a route, so pages for developers move to the first one.
const devPage = location.pathname.match(/^\/dev\/([\w-]+)/)?.[1]
if (devPage) history.replaceState(null, '', `/?dev=${devPage}`)

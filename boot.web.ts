import '@/platform/screens/browserBack'
import '@/platform/touch/browserTaps'
import '@/platform/touch/mouseDrags'
import '@/platform/focus/fieldFocus'
import '@/platform/focus/focus'
import '@/platform/focus/screenReaderPress'
import '@/platform/focus/buttonKeys'
import { redirectSystemPath } from '@/routes/+native-intent'

// In browsers, the router does not call `redirectSystemPath`. So apply it before the router reads the URL.
const address = location.pathname + location.search
const allowed = redirectSystemPath({ path: address, initial: true })
if (allowed !== address) history.replaceState(null, '', allowed)

// Developer pages have no route, and the router would not render them. So open them at the app's first route.
const devPage = location.pathname.match(/^\/dev\/([\w-]+)/)?.[1]
if (devPage) history.replaceState(null, '', `/?dev=${devPage}`)

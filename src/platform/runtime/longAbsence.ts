import { requireOptionalNativeModule } from 'expo'
import { AppState } from 'react-native'

const LONG_ABSENCE_MS = 3 * 60_000

/** The app's own native module. Only on Android does it have `wait`. */
const nativeModule = requireOptionalNativeModule<{ wait?: (milliseconds: number) => Promise<void> }>(
  'AudioInterruptions',
)

/** Calls `callback` when the app has been in the background for 3 minutes. Returns a function that stops this. */
export function onLongAbsence(callback: () => void) {
  let latestChange = 0
  const subscription = AppState.addEventListener('change', async (state) => {
    const thisChange = ++latestChange
    if (state !== 'background') return
    await waitInBackground(LONG_ABSENCE_MS)
    if (thisChange === latestChange) callback()
  })
  return () => {
    latestChange++
    subscription.remove()
  }
}

/** On Android, `setTimeout` stops in the background, so use the native clock there. */
async function waitInBackground(milliseconds: number) {
  if (nativeModule?.wait) await nativeModule.wait(milliseconds)
  else await new Promise((resolve) => setTimeout(resolve, milliseconds))
}

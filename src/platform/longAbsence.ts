import { requireOptionalNativeModule } from 'expo'
import { AppState } from 'react-native'

const LONG_ABSENCE_MS = 3 * 60_000

/** The app's own native module for Android, where `setTimeout` stops in the background. iOS does not need it. */
const clock = requireOptionalNativeModule<{ wait?: (milliseconds: number) => Promise<void> }>('AudioInterruptions')

/** Calls `callback` when the app has been in the background for 3 minutes. Returns a function that stops this. */
export function onLongAbsence(callback: () => void) {
  let latestChange = 0
  const subscription = AppState.addEventListener('change', async (state) => {
    const thisChange = ++latestChange
    if (state !== 'background') return
    if (clock?.wait) await clock.wait(LONG_ABSENCE_MS)
    else await new Promise((resolve) => setTimeout(resolve, LONG_ABSENCE_MS))
    if (thisChange === latestChange) callback()
  })
  return () => {
    latestChange++
    subscription.remove()
  }
}

import * as SplashScreen from 'expo-splash-screen'

/** Keeps the splash screen visible until `hideSplash` is called. */
export function holdSplash() {
  SplashScreen.preventAutoHideAsync().catch(() => {})
  SplashScreen.setOptions({ fade: true })
}

export function hideSplash() {
  SplashScreen.hideAsync().catch(() => {})
}

import { useNavigation } from 'expo-router'
import { StatusBar as ExpoStatusBar } from 'expo-status-bar'
import { useEffect } from 'react'
import { Platform } from 'react-native'

type Props = {
  /** The colour of the clock and the battery: "light" on a dark background. */
  style: 'light' | 'dark'
}

/**
 * Sets the colour of the status bar while it is mounted. On iOS, `ExpoStatusBar` has no effect, and the colour is
 * dark by default.
 */
export function StatusBar({ style }: Props) {
  if (Platform.OS !== 'ios') return <ExpoStatusBar style={style} />
  return style === 'light' && <LightStatusBar />
}

/** On iOS, the navigator sets the colour from the options of the screen. */
function LightStatusBar() {
  const navigation = useNavigation()
  useEffect(() => {
    navigation.setOptions({ statusBarStyle: 'light' })
    return () => navigation.setOptions({ statusBarStyle: undefined })
  }, [navigation])
  return null
}

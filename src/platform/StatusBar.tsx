import { useNavigation } from 'expo-router'
import { StatusBar as ExpoStatusBar } from 'expo-status-bar'
import { useEffect } from 'react'
import { Platform } from 'react-native'

type Props = {
  /** Of the clock and the battery: "light" above a dark background. */
  style: 'light' | 'dark'
}

/** Sets the colour of the status bar while it is mounted. iOS ignores React Native's own, and is dark by default. */
export function StatusBar({ style }: Props) {
  if (Platform.OS !== 'ios') return <ExpoStatusBar style={style} />
  return style === 'light' && <LightStatusBar />
}

/** On iOS the options of the screen decide. */
function LightStatusBar() {
  const navigation = useNavigation()
  useEffect(() => {
    navigation.setOptions({ statusBarStyle: 'light' })
    return () => navigation.setOptions({ statusBarStyle: undefined })
  }, [navigation])
  return null
}

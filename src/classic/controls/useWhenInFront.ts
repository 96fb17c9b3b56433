import { useNavigation } from 'expo-router'

/**
 * Returns a function that runs `action` now or, if another screen covers this one, when the learner has returned. Use it
 * to leave a screen: otherwise, the covering screen would be closed, and this one would stay open.
 */
export function useWhenInFront() {
  const navigation = useNavigation()
  return (action: () => void) => {
    if (navigation.isFocused()) return action()
    const stopListening = navigation.addListener('focus', () => {
      stopListening()
      action()
    })
  }
}

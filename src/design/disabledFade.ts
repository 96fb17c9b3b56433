import { StyleSheet } from 'react-native'
import { DISABLED_OPACITY, FADE_ANIMATION_DURATION } from '@/core/constants'

const transition = { transitionProperty: 'opacity', transitionDuration: FADE_ANIMATION_DURATION } as const

const styles = StyleSheet.create({
  enabled: { opacity: 1, ...transition },
  disabled: { opacity: DISABLED_OPACITY, ...transition },
})

/** For an animated view: fades it when `disabled` changes, but shows it at once when mounted. */
export function disabledFade(disabled: boolean) {
  return disabled ? styles.disabled : styles.enabled
}

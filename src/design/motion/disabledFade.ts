import { StyleSheet } from 'react-native'

export const DISABLED_OPACITY = 0.5
export const FADE_ANIMATION_DURATION = 300

const transition = { transitionProperty: 'opacity', transitionDuration: FADE_ANIMATION_DURATION } as const

const styles = StyleSheet.create({
  enabled: { opacity: 1, ...transition },
  disabled: { opacity: DISABLED_OPACITY, ...transition },
})

/** Style for an animated view: fades the view when `disabled` changes, but not when it is mounted. */
export function disabledFade(disabled: boolean) {
  return disabled ? styles.disabled : styles.enabled
}

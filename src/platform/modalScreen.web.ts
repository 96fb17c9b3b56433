import { StyleSheet, type ViewStyle } from 'react-native'

/**
 * The router moves no screens in a browser, and hides what lies beneath an opaque one at once. A screen that this one
 * replaces is gone at once as well: its colour covers what would show through until this one has come up.
 */
export function modalScreen(contentStyle: ViewStyle, replacedColor?: string) {
  const cover = replacedColor && { boxShadow: `0 -100vh ${replacedColor}` }
  return {
    presentation: 'transparentModal',
    animation: 'none',
    contentStyle: [contentStyle, styles.slideUp, cover],
  } as const
}

const styles = StyleSheet.create({
  // Key frames are made only of style sheets, not of styles written in place.
  slideUp: {
    animationKeyframes: { from: { transform: 'translateY(100%)' }, to: { transform: 'translateY(0)' } },
    animationDuration: '380ms',
    animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  } as ViewStyle,
})

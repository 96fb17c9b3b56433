import { StyleSheet, type ViewStyle } from 'react-native'

/** The router moves no screens in a browser, and hides what lies beneath an opaque one at once. */
export function modalScreen(contentStyle: ViewStyle) {
  return { presentation: 'transparentModal', animation: 'none', contentStyle: [contentStyle, styles.slideUp] } as const
}

const styles = StyleSheet.create({
  // Key frames are made only of style sheets, not of styles written in place.
  slideUp: {
    animationKeyframes: { from: { transform: 'translateY(100%)' }, to: { transform: 'translateY(0)' } },
    animationDuration: '380ms',
    animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  } as ViewStyle,
})

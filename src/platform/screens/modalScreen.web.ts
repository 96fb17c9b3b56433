import { StyleSheet, type ViewStyle } from 'react-native'

/**
 * In browsers the router does not animate screens, and hides the screen behind an opaque one at once. So this screen
 * counts as transparent, and a CSS animation slides it up.
 */
export function modalScreen(contentStyle: ViewStyle) {
  return { presentation: 'transparentModal', animation: 'none', contentStyle: [contentStyle, styles.slideUp] } as const
}

const styles = StyleSheet.create({
  // React Native Web creates keyframes only for styles in a style sheet, not for inline styles.
  slideUp: {
    animationKeyframes: { from: { transform: 'translateY(100%)' }, to: { transform: 'translateY(0)' } },
    animationDuration: '380ms',
    animationTimingFunction: 'cubic-bezier(0.2, 0.8, 0.2, 1)',
  } as ViewStyle,
})

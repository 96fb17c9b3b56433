import { useNavigation } from 'expo-router'
import { useRef } from 'react'
import { StyleSheet, type ViewStyle } from 'react-native'
import { useTimers } from './useTimers'

const SLIDE_MS = 300

/** Lets a modal screen slide away before it leaves: the router takes it away in a single frame. */
export function useSlideAway() {
  const navigation = useNavigation()
  const isLeaving = useRef(false)
  const timers = useTimers()
  return (leave: () => void) => {
    if (isLeaving.current) return
    isLeaving.current = true
    navigation.setOptions({ contentStyle: styles.slideDown })
    timers.after(SLIDE_MS, leave)
  }
}

const styles = StyleSheet.create({
  // Key frames are made only of style sheets, not of styles written in place.
  slideDown: {
    backgroundColor: 'transparent',
    animationKeyframes: { from: { transform: 'translateY(0)' }, to: { transform: 'translateY(100%)' } },
    animationDuration: `${SLIDE_MS}ms`,
    animationTimingFunction: 'cubic-bezier(0.5, 0, 0.8, 0.4)',
    animationFillMode: 'forwards',
  } as ViewStyle,
})

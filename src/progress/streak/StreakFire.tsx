/*
 * Plays the fire animation behind a number that runs from `from` to `to` in 1.5 seconds, fast at
 * first and slower towards the end. Everything stays invisible until the animation is ready, so
 * the number never stands there without its flame. The counting starts on mount and does not wait
 * for that moment.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { AnimationView } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { StreakHero } from './StreakHero'

const COUNTING = { duration: 1500, easing: Easing.out(Easing.cubic) }

/** The burning flame of a streak on a day with practice. Its number counts from `from` to `to`. */
export function StreakFire({ from, to }: { from: number; to: number }) {
  const [isLoaded, setLoaded] = useState(false)
  // `from` counts only on the first render. If `to` changes later, the number continues from where
  // it is.
  const count = useSharedValue(from)
  useEffect(() => count.set(withTiming(to, COUNTING)), [count, to])
  return (
    <StreakHero
      count={count}
      to={to}
      style={!isLoaded && styles.hidden}
      flame={<AnimationView file={animations.streakFire} onReady={() => setLoaded(true)} style={styles.flame} />}
    />
  )
}

/**
 * Hiding by opacity keeps the layout. StreakHero needs its measured size before it renders the
 * flame, and only a rendered flame can report that it is ready.
 */
const styles = StyleSheet.create({
  hidden: { opacity: 0 },
  flame: { position: 'absolute', left: '-2.5%', top: '-2.5%', width: '105%', height: '105%' },
})

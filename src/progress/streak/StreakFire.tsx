import { type Ref, useImperativeHandle, useState } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Easing, useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated'
import { AnimationView } from '@/platform/AnimationView'
import { animations } from '@/platform/animations'
import { StreakHero } from './StreakHero'

export type StreakFireHandle = {
  /** Counts from `from` to `to`. */
  start: () => void
}

type StreakFireProps = {
  ref?: Ref<StreakFireHandle>
  from?: number
  to: number
  label?: string
  duration?: number
  style?: StyleProp<ViewStyle>
}

/** The burning flame of a streak on a day with practice. */
export function StreakFire({ ref, from = 0, to, label, duration = 1500, style }: StreakFireProps) {
  const [isLoaded, setLoaded] = useState(false)
  const progress = useSharedValue(0)
  const count = useDerivedValue(() => Math.round(from + progress.get() * (to - from)))
  useImperativeHandle(ref, () => ({
    start: () => {
      progress.set(0)
      progress.set(withTiming(1, { duration, easing: Easing.out(Easing.cubic) }))
    },
  }))
  return (
    <StreakHero
      count={count}
      to={to}
      label={label}
      style={[style, !isLoaded && styles.hidden]}
      flame={<AnimationView file={animations.streakFire} onReady={() => setLoaded(true)} style={styles.flame} />}
    />
  )
}

const styles = StyleSheet.create({
  hidden: { opacity: 0 },
  flame: { position: 'absolute', left: '-2.5%', top: '-2.5%', width: '105%', height: '105%' },
})

/*
 * Draws the flame outline in a flat colour, with a number that stands still because the count and
 * its target are the same value.
 */
import { StyleSheet } from 'react-native'
import { useDerivedValue } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { primitive } from '@/design/tokens'
import { flameOutline } from './flameOutline'
import { StreakHero } from './StreakHero'

/** The flame of a streak on a day without practice so far. */
export function DormantStreakFlame({ streak }: { streak: number }) {
  // StreakHero reads its number from a shared value, so the plain prop is wrapped in one that
  // follows it.
  const count = useDerivedValue(() => streak)
  return (
    <StreakHero
      count={count}
      to={streak}
      flame={
        <Svg style={StyleSheet.absoluteFill} viewBox={flameOutline.viewBox} preserveAspectRatio="xMidYMid meet">
          <Path d={flameOutline.path} fill={primitive.blues[500]} />
        </Svg>
      }
    />
  )
}

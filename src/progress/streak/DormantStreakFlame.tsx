import { StyleSheet } from 'react-native'
import { useDerivedValue } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { primitive } from '@/design/tokens'
import { flameOutline } from './flameOutline'
import { StreakHero, type StreakHeroProps } from './StreakHero'

type DormantStreakFlameProps = { streak: number } & Pick<StreakHeroProps, 'label' | 'style'>

/** The flame of a streak on a day without practice so far. */
export function DormantStreakFlame({ streak, ...props }: DormantStreakFlameProps) {
  const count = useDerivedValue(() => streak)
  return (
    <StreakHero
      {...props}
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

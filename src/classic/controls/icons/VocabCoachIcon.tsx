/*
 * Draws a filled microphone, its stroked stand and one sparkle shape used twice in two sizes.
 */
import type { ComponentProps } from 'react'
import Svg, { Path, Rect } from 'react-native-svg'
import { classicColors } from '../colors'

/**
 * Centered on the origin, so `translate` sets its middle. `scale(0.5)` stands after `translate`
 * and shrinks the shape in place; the reverse order would halve the distance too.
 */
const SPARKLE = 'M0 -4Q0.6 -0.6 4 0Q0.6 0.6 0 4Q-0.6 0.6 -4 0Q-0.6 -0.6 0 -4Z'

/** A microphone with two sparkles. */
export function VocabCoachIcon(props: ComponentProps<typeof Svg>) {
  const stand = { stroke: classicColors.black, strokeWidth: 1.75, strokeLinecap: 'round', fill: 'none' } as const
  return (
    <Svg {...props} viewBox="0 0 32 32">
      <Rect x={11} y={5} width={9} height={15} rx={4.5} fill={classicColors.black} />
      <Path
        d="M7 15.5C7 20.7 10.8 24 15.5 24S24 20.7 24 15.5M15.5 24V28M11.5 28H19.5"
        strokeLinejoin="round"
        {...stand}
      />
      <Path d={SPARKLE} transform="translate(25 5.5)" fill={classicColors.black} />
      <Path d={SPARKLE} transform="translate(29 9.5) scale(0.5)" fill={classicColors.black} />
    </Svg>
  )
}

/*
 * Draws four upright bars of different heights in one color. Each `rx` is about half the bar's
 * width, which makes the ends round; the first bar is as high as it is wide and becomes a circle.
 */
import type { ComponentProps } from 'react'
import Svg, { Rect } from 'react-native-svg'

export function LearnIcon({ color, ...props }: ComponentProps<typeof Svg> & { color: string }) {
  return (
    <Svg {...props} viewBox="0 0 200 200" fill="none">
      <Rect x={12} y={84.498} width={39.333} height={39.333} rx={19.667} fill={color} />
      <Rect x={58.174} y={73.239} width={38.478} height={57.716} rx={19.239} fill={color} />
      <Rect x={104.348} y={54} width={38.478} height={92.348} rx={19.239} fill={color} />
      <Rect x={149.667} y={68.109} width={39.333} height={65.555} rx={19.667} fill={color} />
    </Svg>
  )
}

/*
 * Draws the goal and timer icons as outlines. `LineIcon` supplies the 24 by 24 canvas and a group
 * with the stroke settings, which the shapes inside inherit; they therefore set no color or width
 * of their own.
 */
import type { ReactNode } from 'react'
import Svg, { Circle, G, Path } from 'react-native-svg'

type LineIconProps = { size: number; color?: string }

/** A flag planted in a target. */
export const GoalIcon = (props: LineIconProps) => (
  <LineIcon {...props}>
    <Path d="M12 13V2L20 6L12 10M20.6 10.3A9 9 0 1 1 8 5M16.1 12.2A4.5 4.5 0 1 1 8 10" />
  </LineIcon>
)

export const TimerIcon = (props: LineIconProps) => (
  <LineIcon {...props}>
    <Circle cx={12} cy={14} r={8} />
    <Path d="M10 2H14M12 14L15 11" />
  </LineIcon>
)

function LineIcon({ size, color = 'black', children }: LineIconProps & { children: ReactNode }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none">
      <G stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        {children}
      </G>
    </Svg>
  )
}

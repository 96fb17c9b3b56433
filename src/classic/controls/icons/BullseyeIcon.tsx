/*
 * Draws the icon from a stroked path for the rings and shaft and a filled path for the feathers,
 * both in the same color.
 */
import Svg, { Path } from 'react-native-svg'
import { classicColors } from '../colors'

const RINGS = 'M20.7 9.7A9 9 0 1 1 14.3 3.3M17 12A5 5 0 1 1 12 7'
/**
 * Starts with an absolute move, so it can be appended to `RINGS` without a connecting line.
 */
const SHAFT = 'M12 12L17 7'
const FEATHERS = 'M15 9V5.5L18.5 2V5.5H22L18.5 9Z'

/** An arrow in the middle of a target. */
export function BullseyeIcon({ size, color = classicColors.black }: { size: number; color?: string }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      <Path d={RINGS + SHAFT} fill="none" stroke={color} strokeWidth={2} strokeLinecap="round" />
      <Path d={FEATHERS} fill={color} />
    </Svg>
  )
}

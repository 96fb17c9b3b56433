/*
 * Draws a flame from three filled paths and recolours them by `lit`: orange with yellow inside, or
 * two greys.
 */
import type { ComponentProps } from 'react'
import Svg, { Path } from 'react-native-svg'
import { classicColors } from '../colors'

const OUTER_FLAME =
  'M43 3.5C44.5 1 48 1 49.8 3.3C60 16.5 80 34 80 61.5C80 83 63 98 42.5 98C22 98 5 83 5 61.5C5 48 11 38 18.5 29.5C20.3 27.4 23.6 28.2 24.5 30.8C25.6 34 27 36.5 29.5 38.5C37 28 41 16 43 3.5Z'
const INNER_FLAME =
  'M41.5 53.5C42.5 51.6 45 51.5 46.4 53.2C52 60 61 66 61 76.5C61 87 52.7 93 42.5 93C32.3 93 24 87 24 76.5C24 70 27 65.5 30.5 62C31.7 60.8 33.5 61.3 34.2 62.8C34.7 64 35.3 64.8 36.2 65.5C38.6 62 40.4 57.8 41.5 53.5Z'
/**
 * Two closed shapes in one path, one on each side of the inner flame, so a single fill colours
 * both.
 */
const TONGUES =
  'M20.5 45C22.5 47.5 24.5 50 24.5 53C24.5 56 22.5 58 20 58C17.5 58 15.5 56 15.5 53C15.5 50 18.5 47.5 20.5 45ZM62.5 40C65 44 68.5 48 68.5 52.5C68.5 56.5 66 59 62.8 59C59.5 59 57 56.5 57 52.8C57 48.5 60.5 45 62.5 40Z'

/**
 * `viewBox` is withheld because the outlines are fixed to a space of 85 by 100. Set the size with
 * `width` and `height`, for example 34 by 40 to keep the proportions.
 */
type StreakIconProps = Omit<ComponentProps<typeof Svg>, 'viewBox'> & { lit?: boolean }

/** The streak's flame, lit when the learner has practised today. */
export function StreakIcon({ lit = true, ...props }: StreakIconProps) {
  const inner = lit ? classicColors.yellow : classicColors['light-grey']
  // Later paths are painted over earlier ones, so the outer flame must stay first or it would
  // cover the rest.
  return (
    <Svg {...props} viewBox="0 0 85 100" fill="none">
      <Path d={OUTER_FLAME} fill={lit ? classicColors.orange : classicColors['light-grey-2']} />
      <Path d={INNER_FLAME} fill={inner} />
      <Path d={TONGUES} fill={inner} />
    </Svg>
  )
}

/*
 * Draws a flame from three filled paths, painted from back to front: the outer flame first, then
 * the inner flame and the tongues on top of it. Without `lit`, all three turn grey.
 */
import Svg, { Path } from 'react-native-svg'
import { classicColors } from '../colors'

const OUTER_FLAME =
  'M43 3.5C44.5 1 48 1 49.8 3.3C60 16.5 80 34 80 61.5C80 83 63 98 42.5 98C22 98 5 83 5 61.5C5 48 11 38 18.5 29.5C20.3 27.4 23.6 28.2 24.5 30.8C25.6 34 27 36.5 29.5 38.5C37 28 41 16 43 3.5Z'
const INNER_FLAME =
  'M41.5 53.5C42.5 51.6 45 51.5 46.4 53.2C52 60 61 66 61 76.5C61 87 52.7 93 42.5 93C32.3 93 24 87 24 76.5C24 70 27 65.5 30.5 62C31.7 60.8 33.5 61.3 34.2 62.8C34.7 64 35.3 64.8 36.2 65.5C38.6 62 40.4 57.8 41.5 53.5Z'
const TONGUES =
  'M17.5 77C11 67.5 12 54.5 19.5 46.5C19.2 54.5 21.5 59.5 25.5 62.5C20.5 66 18 71 17.5 77ZM67.5 75C74 62.5 70.5 48 58 35.5C59.5 45.5 57 51.5 52.5 55.5C60.5 59.5 65.5 66 67.5 75Z'

/**
 * Width divided by height, equal to the 85 by 100 view box. A width of 17 gives a height of 20, so
 * the flame fills the canvas without empty margins.
 */
const ASPECT_RATIO = 0.85

type StreakIconProps = { width: number; lit?: boolean }

/** The flame of the streak. `lit` means that the learner has practised today. */
export function StreakIcon({ width, lit = true }: StreakIconProps) {
  const inner = lit ? classicColors.yellow : classicColors['light-grey']
  return (
    <Svg width={width} height={width / ASPECT_RATIO} viewBox="0 0 85 100" fill="none">
      <Path d={OUTER_FLAME} fill={lit ? classicColors.orange : classicColors['light-grey-2']} />
      <Path d={INNER_FLAME} fill={inner} />
      <Path d={TONGUES} fill={inner} />
    </Svg>
  )
}

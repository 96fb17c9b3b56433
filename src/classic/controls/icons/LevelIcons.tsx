/*
 * Draws the badges for levels 1 to 5. Each level passes its dot centers as text to `Badge`, which
 * splits it into circles on a 50 by 50 canvas.
 */
import type { ComponentProps } from 'react'
import Svg, { Circle } from 'react-native-svg'

type SvgProps = ComponentProps<typeof Svg>

export const Level1 = (props: SvgProps) => <Badge {...props} dots="25,25" />
export const Level2 = (props: SvgProps) => <Badge {...props} dots="16.5,25 33.5,25" />
export const Level3 = (props: SvgProps) => <Badge {...props} dots="18,30 32,30 25,18" />
export const Level4 = (props: SvgProps) => <Badge {...props} dots="19,31 31,31 19,19 31,19" />
export const Level5 = (props: SvgProps) => (
  <Badge {...props} dots="19.546,35.455 30.455,35.455 19.546,24.546 30.455,24.546 25,14.546" dotRadius={4.545} />
)

/**
 * Lets callers pick the component by level number; other numbers have no entry.
 */
export const LEVEL_ICONS = { 1: Level1, 2: Level2, 3: Level3, 4: Level4, 5: Level5 }

/** A white disc with one dot per level. */
function Badge({ dots, dotRadius = 5, ...props }: SvgProps & { dots: string; dotRadius?: number }) {
  return (
    <Svg {...props} viewBox="0 0 50 50" fill="none">
      <Circle cx={25} cy={25} r={25} fill="#fff" />
      {dots.split(' ').map((dot) => {
        // "16.5,25 33.5,25" gives two dots, at x 16.5 and x 33.5. The pair also serves as the key,
        // so no pair may occur twice in one badge.
        const [x, y] = dot.split(',')
        return <Circle key={dot} cx={x} cy={y} r={dotRadius} fill="#1E1E1E" />
      })}
    </Svg>
  )
}

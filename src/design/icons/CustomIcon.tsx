/*
 * Turns an illustration's list of shapes into SVG paths. The view box keeps the size of the grid,
 * so `size` scales the whole drawing, strokes included.
 */
import type { ComponentProps } from 'react'
import Svg, { Path } from 'react-native-svg'
import { CUSTOM_ICON_GRID, type CustomIconName, type CustomIconShape, customIcons } from './customIcons'

type CustomIconProps = ComponentProps<typeof Svg> & { name: CustomIconName; size?: number }

/** One of the illustrations in `customIcons`. */
export function CustomIcon({ name, size = CUSTOM_ICON_GRID, ...props }: CustomIconProps) {
  const shapes: CustomIconShape[] = customIcons[name]
  // The props follow the defaults, so a `width` or `height` from the caller wins over `size`. The
  // shapes keep their list order, which puts later ones on top.
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${CUSTOM_ICON_GRID} ${CUSTOM_ICON_GRID}`} fill="none" {...props}>
      {shapes.map(({ outline, fill = 'none', stroke, strokeWidth, round }) => (
        <Path
          key={outline}
          d={outline}
          fill={fill}
          stroke={stroke}
          strokeWidth={strokeWidth}
          strokeLinecap={round ? 'round' : 'butt'}
          strokeLinejoin={round ? 'round' : 'miter'}
        />
      ))}
    </Svg>
  )
}

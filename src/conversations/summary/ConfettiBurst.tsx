/*
 * Draws two static bursts of confetti as vector pictures, built from rounded bars and, in the
 * large one, cream dots. Each burst has fixed coordinates in its own view box, and the caller's
 * `width` scales the whole drawing.
 */
import Svg, { Circle, Rect } from 'react-native-svg'
import { primitive } from '@/design/tokens'

const { blue, pink, yellow } = primitive.brand

type BarProps = { x: number; y: number; width: number; length: number; angle: number; color: string }

/** `x` and `y` are the centre of the bar. */
function Bar({ x, y, width, length, angle, color }: BarProps) {
  // The rectangle is placed by its top left corner, so half of each side is subtracted: a bar at
  // 74, 34 that measures 16.2 by 34.4 starts at 65.9, 16.8. It then rotates around its own centre,
  // which therefore stays in place.
  return (
    <Rect
      x={x - width / 2}
      y={y - length / 2}
      width={width}
      height={length}
      rx={width / 2}
      fill={color}
      transform={`rotate(${angle} ${x} ${y})`}
    />
  )
}

/**
 * The `y` values also serve as React keys, so they must stay different.
 */
const DOTS = [
  [50, 12],
  [14, 44],
  [88, 82],
  [51, 116],
] as const

export function ConfettiBurstLarge({ width }: { width: number }) {
  return (
    <Svg width={width} height={(width * 129) / 101} viewBox="0 0 101 129">
      {DOTS.map(([x, y]) => (
        <Circle key={y} cx={x} cy={y} r={8.78} fill={primitive.cream[200]} />
      ))}
      <Bar x={74} y={34} width={16.2} length={34.4} angle={26.59} color={blue} />
      <Bar x={29} y={94} width={16.2} length={32.4} angle={26.59} color={blue} />
      <Bar x={31} y={61} width={16.2} length={33.4} angle={116.59} color={pink} />
      <Bar x={68} y={61} width={16.2} length={32.4} angle={116.59} color={yellow} />
    </Svg>
  )
}

export function ConfettiBurstSmall({ width }: { width: number }) {
  return (
    <Svg width={width} height={(width * 71) / 72} viewBox="0 0 72 71">
      <Bar x={28} y={14} width={13.27} length={20.4} angle={157.8} color={pink} />
      <Bar x={44} y={57} width={13.27} length={18.5} angle={157.8} color={yellow} />
      <Bar x={14} y={42} width={13.27} length={19.4} angle={67.8} color={blue} />
      <Bar x={58} y={28} width={13.27} length={20.4} angle={67.8} color={blue} />
    </Svg>
  )
}

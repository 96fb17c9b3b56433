import { useRef } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import type { WaveShapeProps } from './WaveShape'

/** Draws an SVG path. In browsers this takes half as long as a canvas, and does not need Skia. */
export function WaveShape({ places, edge, width, height, color }: WaveShapeProps) {
  const path = useRef<SVGPathElement>(null)

  useAnimatedReaction(
    () => edge.get(),
    (heights) => {
      const points = heights.map((y, index) => `${places[index]!.x} ${Math.round(y * 100) / 100}`)
      path.current?.setAttribute('d', `M0 ${height}L${points.join('L')}L${width} ${height}Z`)
    },
  )

  return (
    <svg aria-hidden width={width} height={height} style={{ display: 'block' }}>
      <path ref={path} style={{ fill: color, transition: 'fill 320ms' }} />
    </svg>
  )
}

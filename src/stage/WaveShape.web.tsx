/*
 * Draws the wave as an SVG path in browsers. Each change of the edge is traced by the shared
 * `traceWave` into a text pen, and the text goes straight into the element's `d` attribute,
 * without a React render.
 */
import { useRef } from 'react'
import { useAnimatedReaction } from 'react-native-reanimated'
import type { WaveShapeProps } from './WaveShape'
import { traceWave } from './waveGeometry'

/** In the browser a vector path costs half of what a canvas does, and needs no canvas library. */
export function WaveShape({ edge, width, height, color }: WaveShapeProps) {
  const path = useRef<SVGPathElement>(null)

  useAnimatedReaction(
    () => edge.get(),
    (points) => {
      const pen = new TextPen()
      traceWave(pen, points, width, height)
      path.current?.setAttribute('d', pen.text)
    },
  )

  return (
    <svg aria-hidden width={width} height={height} style={{ display: 'block' }}>
      <path ref={path} fill={color} />
    </svg>
  )
}

/**
 * Offers the drawing methods of a path builder but collects SVG commands: `moveTo(1, 2)` and
 * `lineTo(3, 4)` give `M1 2L3 4`.
 */
class TextPen {
  text = ''

  moveTo(x: number, y: number) {
    this.text += `M${short(x)} ${short(y)}`
  }

  lineTo(x: number, y: number) {
    this.text += `L${short(x)} ${short(y)}`
  }

  cubicTo(...numbers: number[]) {
    this.text += `C${numbers.map(short).join(' ')}`
  }

  close() {
    this.text += 'Z'
  }
}

/**
 * Keeps two decimals, so 12.3456 becomes 12.35.
 */
const short = (value: number) => Math.round(value * 100) / 100

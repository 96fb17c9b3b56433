/*
 * Redraws a filled wave on a Skia canvas whenever the shared edge changes, by tracing it into a
 * path inside a derived value, without React renders.
 */
import { Canvas, Path, Skia } from '@shopify/react-native-skia'
import { type SharedValue, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import { traceWave } from './waveGeometry'

export interface WaveShapeProps {
  edge: SharedValue<number[]>
  width: number
  height: number
  color: string
}

/** Fills the band below an edge that changes every frame. */
export function WaveShape({ edge, width, height, color }: WaveShapeProps) {
  const builder = useSharedValue(() => Skia.PathBuilder.Make())
  const path = useDerivedValue(() => {
    const pen = builder.get()
    // The same builder serves every update, so the previous outline must go before the next is
    // traced.
    pen.reset()
    traceWave(pen, edge.get(), width, height)
    return pen.detach()
  })
  return (
    <Canvas style={{ width, height }}>
      <Path path={path} color={color} />
    </Canvas>
  )
}

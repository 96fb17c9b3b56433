import { Canvas, Path, Skia } from '@shopify/react-native-skia'
import { type SharedValue, useDerivedValue, useSharedValue } from 'react-native-reanimated'
import type { WavePlace } from './waveGeometry'

export type WaveShapeProps = {
  places: WavePlace[]
  /**
   * Vertical positions of the upper edge at `places`. The points are so close together that straight lines look
   * curved.
   */
  edge: SharedValue<number[]>
  width: number
  height: number
  color: string
}

/** Fills the area below `edge`, which changes in every frame. */
export function WaveShape({ places, edge, width, height, color }: WaveShapeProps) {
  const builder = useSharedValue(() => Skia.PathBuilder.Make())
  const path = useDerivedValue(() => {
    const pen = builder.get()
    pen.reset()
    pen.moveTo(0, height)
    for (const [index, y] of edge.get().entries()) pen.lineTo(places[index]!.x, y)
    pen.lineTo(width, height)
    pen.close()
    return pen.detach()
  })
  return (
    <Canvas style={{ width, height }}>
      <Path path={path} color={color} />
    </Canvas>
  )
}

/*
 * Draws a centred row of four pills, with sizes multiplied by `scale` and colours taken by
 * position from `pillColors`.
 */
import { StyleSheet, View } from 'react-native'
import { primitive } from '@/design/tokens'

const WIDTH = 16.635
/**
 * The last height equals `WIDTH`, and `RADIUS` is half of it, so that pill is a circle.
 */
const HEIGHTS = [22.18, 29.112, 29.112, 16.635]
const RADIUS = 8.318
const GAP = 2.627

const { blue, yellow, pink } = primitive.brand
/**
 * Blue occurs twice, so the keys below also contain the index.
 */
const TUTOR_COLORS = [blue, yellow, pink, blue]
export const VOCAB_PILL_COLORS = [blue, yellow, primitive.cream[500], pink]

/**
 * `pillColors` needs four entries, one per height: a missing one leaves its pill without colour,
 * and further ones are ignored.
 */
type Props = { scale?: number; pillColors?: string[] }

/** The tutor's pills, small and still. */
export function ColorBlocks({ scale = 1, pillColors = TUTOR_COLORS }: Props) {
  return (
    <View style={[styles.row, { gap: GAP * scale }]}>
      {HEIGHTS.map((height, index) => (
        <View
          key={pillColors[index] + String(index)}
          style={{
            width: WIDTH * scale,
            height: height * scale,
            borderRadius: RADIUS * scale,
            backgroundColor: pillColors[index],
          }}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } })

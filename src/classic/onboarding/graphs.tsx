/*
 * Draws the two illustrations of the onboarding as fixed SVG shapes; nothing in them is computed
 * from the learner's data. Each graph has its own coordinate system, set by its `viewBox`, and
 * places the shared `Face` in it by its centre. Shapes that touch repeat each other's coordinates,
 * so they have to be moved together.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, Line, LinearGradient, Path, Rect, Stop } from 'react-native-svg'
import { primitive } from '@/design/tokens'
import { classicColors } from '../controls/colors'

const { blue, yellow, pink } = primitive.brand
const grey = classicColors['light-grey-2']

/** A picture of growing confidence: a rising curve with the tutor's head at its end. */
export function ConfidenceGraph() {
  // The curve starts at 24,176, passes through 98,136 and 160,88, and ends at 252,32. The three
  // circles and the face repeat these points, so a change here must be made there too. `S` mirrors
  // the previous control point, which keeps the joints smooth. For the filled area, `V200H24Z`
  // continues from the end down to the base line at y = 200, back to x = 24 and up to the start.
  const curve = 'M24 176C60 172 70 140 98 136S134 96 160 88S196 44 252 32'
  return (
    <View aria-hidden style={styles.confidence}>
      <Svg width="100%" height="100%" viewBox="0 0 275 250">
        <Defs>
          <LinearGradient id="confidence" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={blue} stopOpacity="0.28" />
            <Stop offset="1" stopColor={blue} stopOpacity="0" />
          </LinearGradient>
        </Defs>
        {[50, 100, 150].map((y) => (
          <Line key={y} x1={24} x2={252} y1={y} y2={y} stroke={grey} strokeDasharray="4 6" />
        ))}
        <Path d={`${curve}V200H24Z`} fill="url(#confidence)" />
        <Path d={curve} fill="none" stroke={blue} strokeWidth={7} strokeLinecap="round" />
        <Circle cx={24} cy={176} r={9} fill={pink} />
        <Circle cx={98} cy={136} r={9} fill={yellow} />
        <Circle cx={160} cy={88} r={9} fill={yellow} />
        <Face x={252} y={32} />
        <Line x1={24} x2={252} y1={200} y2={200} stroke={classicColors.black} strokeWidth={2} strokeLinecap="round" />
      </Svg>
    </View>
  )
}

/** A picture of faster learning: a low grey bar, and a high blue bar with the tutor's head on top. */
export function SpeedGraph() {
  // Both bars end at y = 220 (150 + 70 and 70 + 150), just above the base line at 224. The face is
  // centred on the blue bar, 146 + 62 / 2 = 177, and its chin at 46 + 18 = 64 floats 6 units above
  // the bar's top.
  return (
    <View aria-hidden style={styles.speed}>
      <Svg width="100%" height="100%" viewBox="0 0 250 250">
        <Rect x={42} y={150} width={62} height={70} rx={20} fill={grey} />
        <Rect x={146} y={70} width={62} height={150} rx={20} fill={blue} />
        <Face x={177} y={46} />
        <Line x1={24} x2={226} y1={224} y2={224} stroke={classicColors.black} strokeWidth={2} strokeLinecap="round" />
      </Svg>
    </View>
  )
}

/** The tutor's head. `x` and `y` are its centre. */
function Face({ x, y }: { x: number; y: number }) {
  // Each half is one curve from the top to the bottom, closed along the vertical middle. A curve
  // reaches three quarters of the way to its control points, so 30 gives a half-width of 22.5. On
  // the confidence graph the head thus ends at 252 + 22.5 = 274.5, just inside the width of 275.
  // Eyes and mouth come last, to lie on top.
  const ink = primitive.blues[800]
  return (
    <>
      <Path d={`M${x} ${y - 18}C${x - 30} ${y - 18} ${x - 30} ${y + 18} ${x} ${y + 18}Z`} fill={yellow} />
      <Path d={`M${x} ${y - 18}C${x + 30} ${y - 18} ${x + 30} ${y + 18} ${x} ${y + 18}Z`} fill={pink} />
      <Circle cx={x - 7} cy={y - 2} r={2.6} fill={ink} />
      <Circle cx={x + 7} cy={y - 2} r={2.6} fill={ink} />
      <Path
        d={`M${x - 4} ${y + 6}Q${x} ${y + 10} ${x + 4} ${y + 6}`}
        fill="none"
        stroke={ink}
        strokeWidth={2}
        strokeLinecap="round"
      />
    </>
  )
}

/**
 * These ratios repeat the view boxes, 275 / 250 = 1.1 and 250 / 250 = 1, so the drawings fill
 * their views without empty margins.
 */
const styles = StyleSheet.create({
  confidence: { width: '100%', aspectRatio: 1.1 },
  speed: { width: '100%', aspectRatio: 1 },
})

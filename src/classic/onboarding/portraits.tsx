/*
 * Draws the learners' portraits and the laurel wreath of the rating step as SVG. A portrait
 * combines shapes common to all learners with the colours and hair that `LOOKS` holds for its id.
 * The wreath draws one twig twice, the second time mirrored. Later shapes cover earlier ones, so
 * the order of the elements matters.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle, ClipPath, Defs, Ellipse, G, Path } from 'react-native-svg'
import { classicColors } from '../controls/colors'

/**
 * The order here is the order on the rating page. The ids are also part of the text keys of the
 * testimonials, and `Learner` is derived from them, so an id without an entry in `LOOKS` fails to
 * compile.
 */
export const LEARNERS = ['kimet', 'torvin', 'amsel'] as const
export type Learner = (typeof LEARNERS)[number]

type Look = { background: string; skin: string; hair: string; shirt: string; haircut: string }

/**
 * `haircut` is a path in the 64 × 64 units of `Portrait`. The face spans y = 14.5 to 45.5 (30 ±
 * 15.5), so the hair has to start above that, here at 8 or 9, to cover the top of the head.
 */
const LOOKS: Record<Learner, Look> = {
  kimet: {
    background: '#FFD9E3',
    skin: '#C98A5E',
    hair: '#2B1B17',
    shirt: '#F25682',
    haircut: 'M14 44C8 16 22 8 32 8S56 16 50 44C48 34 46 26 40 22C32 26 22 26 18 30C16 34 16 40 14 44Z',
  },
  torvin: {
    background: '#CCE1FF',
    skin: '#F2C29B',
    hair: '#B5652B',
    shirt: '#006AFF',
    haircut: 'M17 30C14 14 24 9 33 9S50 15 47 30C45 24 42 21 37 20C30 22 21 20 17 30Z',
  },
  amsel: {
    background: '#FFF1B0',
    skin: '#E9B087',
    hair: '#4A3A35',
    shirt: '#2BC4A0',
    haircut: 'M16 34C12 14 22 8 32 8S52 14 48 34C46 26 43 20 32 20S18 26 16 34Z',
  },
}

export function Portrait({ id, size }: { id: Learner; size: number }) {
  // The clip cuts off the shirt, which reaches down to y = 68, beyond the circle. Its id contains
  // the size because the rating page draws each learner at 30 and at 36: in browsers, ids count
  // for the whole document, and `portrait-kimet-30` must not clash with `portrait-kimet-36`.
  const { background, skin, hair, shirt, haircut } = LOOKS[id]
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 64 64">
      <Defs>
        <ClipPath id={`portrait-${id}-${size}`}>
          <Circle cx={32} cy={32} r={32} />
        </ClipPath>
      </Defs>
      <G clipPath={`url(#portrait-${id}-${size})`}>
        <Circle cx={32} cy={32} r={32} fill={background} />
        <Path d="M8 68C8 52 20 47 32 47S56 52 56 68Z" fill={shirt} />
        <Path d="M27 40H37V50Q32 54 27 50Z" fill={skin} />
        <Ellipse cx={32} cy={30} rx={13.5} ry={15.5} fill={skin} />
        <Path d={haircut} fill={hair} />
        <Circle cx={26.5} cy={31} r={1.7} fill={classicColors.black} />
        <Circle cx={37.5} cy={31} r={1.7} fill={classicColors.black} />
        <Path
          d="M27 37Q32 41.5 37 37"
          fill="none"
          stroke={classicColors.black}
          strokeWidth={1.8}
          strokeLinecap="round"
        />
      </G>
    </Svg>
  )
}

/**
 * Drawn around 0,0, so that `translate` sets the centre of a star.
 */
const STAR = 'M0 -11L3.2 -3.6L11.2 -2.9L5.1 2.4L7 10.2L0 6L-7 10.2L-5.1 2.4L-11.2 -2.9L-3.2 -3.6Z'

/** Five stars between two laurel branches. */
export function LaurelWreath() {
  // `scale(-1 1)` flips the twig to negative x and `translate(300 0)` brings it back into view, so
  // its foot at x = 66 lands at 234. The stars extend 11.2 to each side of their centres, from
  // 78.8 to 221.2, and fit between the twigs.
  return (
    <View aria-hidden style={styles.wreath}>
      <Svg width="100%" height="100%" viewBox="0 0 300 70">
        <Twig />
        <G transform="translate(300 0) scale(-1 1)">
          <Twig />
        </G>
        {[90, 120, 150, 180, 210].map((x) => (
          <Path key={x} d={STAR} transform={`translate(${x} 35)`} fill={classicColors.yellow} />
        ))}
      </Svg>
    </View>
  )
}

/**
 * From the foot of the twig to its tip. `turn` is in degrees, clockwise when positive. `y` is also
 * the React key, so no two leaves may share it.
 */
const LEAVES = [
  { x: 62, y: 60, turn: 70 },
  { x: 49, y: 52, turn: 45 },
  { x: 41, y: 40, turn: 15 },
  { x: 40, y: 27, turn: -10 },
  { x: 46, y: 15, turn: -35 },
]

/**
 * The ellipses have no centre of their own: they are turned around 0,0 first and moved afterwards,
 * so each leaf turns in place. The shift of -6 applies to all leaves; the first one is centred at
 * x = 56.
 */
function Twig() {
  return (
    <>
      <Path
        d="M66 64C44 56 38 34 52 8"
        fill="none"
        stroke={classicColors.black}
        strokeWidth={2}
        strokeLinecap="round"
      />
      {LEAVES.map(({ x, y, turn }) => (
        <Ellipse
          key={y}
          rx={9}
          ry={4}
          transform={`translate(${x - 6} ${y}) rotate(${turn})`}
          fill={classicColors.black}
        />
      ))}
    </>
  )
}

/**
 * Has the proportions of the view box: at the full width of 360, the wreath is 84 high.
 */
const styles = StyleSheet.create({
  wreath: { width: '100%', maxWidth: 360, aspectRatio: 300 / 70, alignSelf: 'center' },
})

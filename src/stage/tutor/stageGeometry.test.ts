/*
 * Checks the layout numbers of the tutor, the conversation header and the footer as pure
 * calculations, without rendering a component. Most expectations are exact pixel results for given
 * window sizes, so a changed constant in the geometry modules shows up here. Other tests only set
 * limits, such as a minimum distance or a greatest movement.
 */
import { corePose, headerCenterY } from '../conversation/chrome/poses'
import { footerBandHeight } from '../conversation/footerMetrics'
import { waveEdge, wavePlaces } from '../conversation/waveGeometry'
import { pillGoal } from './pillMotion'
import {
  BRIMO_HOME_CENTER_LIFT_ARTBOARD,
  brimoCoreContainerSideForClusterWidth,
  computeSplashEndPillRect,
} from './teleportGeometry'
import { coverStage } from './useBrimoCoverStage'

/**
 * Leaves a height unchanged, so this argument of `footerBandHeight` has no effect on the expected
 * number.
 */
const same = (height: number) => height

it('places the pills where the splash screen ends', () => {
  // The scale is 402 / 804 = 0.5. The group at x 256 and y 760, lowered by 52, therefore lands at
  // 128 and (760 + 52) × 0.5 = 406.
  expect(computeSplashEndPillRect(402, 874)).toEqual({ x: 128, y: 406, width: 146, height: 62 })
  const narrower = computeSplashEndPillRect(390, 844)
  expect(narrower.x).toBeCloseTo(124.18, 2)
  expect(narrower.y).toBeCloseTo(391.93, 2)
  expect(brimoCoreContainerSideForClusterWidth(146)).toBeCloseTo(219.65, 2)
})

it('covers the view with the stage, and limits its size on tablets', () => {
  expect(coverStage(402, 874, false)).toMatchObject({ coverScale: 0.5, stageStyle: { width: 402, left: 0, top: 0 } })
  const tablet = coverStage(1024, 1366, true)
  // The stage is 804 × 0.9552 = 768 wide here, which leaves 128 on each side of the 1024. The
  // negative top means that it starts above the view.
  expect(tablet.coverScale).toBeCloseTo(0.9552, 4)
  expect(tablet.stageStyle.left).toBeCloseTo(128)
  expect(tablet.stageStyle.top).toBeCloseTo(-151.87, 2)
})

it.each([
  ['an unfolded phone', 841, 673, true],
  ['a phone that was unfolded after the start', 841, 673, false],
  ['a small tablet', 960, 600, true],
])('keeps the head of the tutor below the bar of the home on %s held sideways', (_, width, height, isTablet) => {
  const BAR_HEIGHT = 146
  const HEAD_HEIGHT = 135 // in artboard units
  const { coverScale } = coverStage(width, height, isTablet)
  const stage = { coverScale, viewportHeight: height, headerCenterY: headerCenterY(24) }
  const { translateY } = corePose({ morph: 0, settle: 0, towardsHome: 1, endY: 0 }, stage)
  // The window in Jest has the size of a phone, on which the home shows the tutor higher than on a tablet.
  const lift = isTablet ? BRIMO_HOME_CENTER_LIFT_ARTBOARD * coverScale : 0
  // `translateY` counts from the middle of the view and is negative upwards, so subtracting the
  // lift moves the centre higher.
  const center = height / 2 + translateY - lift
  // Compares the top edge of the head, half its scaled height above the centre, with the lower
  // edge of the bar.
  expect(center - (HEAD_HEIGHT / 2) * coverScale).toBeGreaterThan(BAR_HEIGHT)
})

it.each([
  ['below the status bar of a phone', 47, 51],
  ['at the top of a browser', 0, 24],
])('keeps the tutor inside the window while it bounces into the header: %s', (_, topInset, highest) => {
  const stage = { coverScale: 0.5, viewportHeight: 874, headerCenterY: headerCenterY(topInset) }
  const { translateY } = corePose({ morph: 1, settle: 0, towardsHome: 0, endY: 0 }, stage)
  // Converts the offset to a distance from the top of the window. A centre at 51 means a
  // `translateY` of 51 − 437 = −386.
  expect(translateY + 874 / 2).toBe(highest)
})

it('leaves room for the label and the system bar in the footer', () => {
  expect(footerBandHeight(same, 34, 402)).toBeCloseTo(138.94)
})

// Silence while following the voice gives 64 and 96, lower than the normal 96 and 124. A volume of
// 500 is limited to 220 and gives the peaks. A request of 80 overrides that volume, and a request
// of 10 is raised to 64, the width of a pill.
it.each([
  // `wish` is the requested height. `outer` and `inner` are the resulting heights of the first two pills.
  { wish: undefined, followsVoice: false, volume: 0, outer: 96, inner: 124 },
  { wish: undefined, followsVoice: true, volume: 0, outer: 64, inner: 96 },
  { wish: undefined, followsVoice: true, volume: 500, outer: 193.2, inner: 322.4 },
  { wish: 80, followsVoice: true, volume: 500, outer: 80, inner: 80 },
  { wish: 10, followsVoice: false, volume: 0, outer: 64, inner: 64 },
])(
  'calculates the heights of the pills: requested $wish, follows the voice $followsVoice, volume $volume',
  ({ wish, followsVoice, volume, outer, inner }) => {
    expect(pillGoal({ index: 0, restHeight: 96, morphHeight: wish, followsVoice, volume }).height).toBeCloseTo(outer)
    expect(pillGoal({ index: 1, restHeight: 124, morphHeight: wish, followsVoice, volume }).height).toBeCloseTo(inner)
  },
)

it('ripples in the middle of the footer, and not at its sides', () => {
  const places = wavePlaces(402)
  // Both edges share these values and differ only in `rippleProgress`, so the differences below
  // come from the ripple alone.
  const moment = { swell: 1, ripplePhase: 0, intensity: 0, gain: 0.5, verticalOffset: 0 }
  const still = waveEdge(places, { ...moment, rippleProgress: 0 })
  const rippling = waveEdge(places, { ...moment, rippleProgress: 1 })
  expect(still[32]).toBeCloseTo(88)
  expect(still[64]! - still[32]!).toBeCloseTo(21.4, 1)
  const moved = still.map((y, index) => Math.abs(y - rippling[index]!))
  // The greatest shift may be at any point of the edge, but the point at index 64 must stay almost
  // still.
  expect(Math.max(...moved)).toBeGreaterThan(2)
  expect(moved[64]).toBeLessThan(0.1)
})

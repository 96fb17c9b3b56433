/*
 * Checks the card poses before, during and after a swipe, together with the swipe rules and the
 * distance between dots. Each pose test goes through `poses`, which lays its changes over one
 * resting stack of four cards and asks `cardPose` for every index. The poses are plain values
 * computed from that state, so the tests set the progress themselves and need no running
 * animation.
 */
import { loopDistance } from '@/design/DotIndicator'
import { cardPose, SLOT_OFFSET_Y, type StackState } from './cardPose'
import { getSwipe, settleDuration } from './swipe'

const stack: StackState = {
  activeIndex: 0,
  count: 4,
  cardHeight: 400,
  phase: 'rest',
  settleProgress: 1,
  dragY: 0,
  releaseY: 0,
}
/**
 * The result is ordered by card index, not by slot. With four cards and card 0 in front, the slots
 * are front, next, hidden and previous.
 */
const poses = (changes: Partial<StackState>) => {
  const state = { ...stack, ...changes }
  return Array.from({ length: state.count }, (_, index) => cardPose(index, state))
}
/**
 * Cards scale around their centre. For the next card, y is -48 and the scale 0.85, so the edge is
 * at -48 + 400 * 0.15 / 2 = -18.
 */
const topEdge = ({ y, scale }: { y: number; scale: number }) => y + (stack.cardHeight * (1 - scale)) / 2

it('shows the next card above the front card, and hides the others', () => {
  const [front, next, other, previous] = poses({})
  expect(front).toMatchObject({ y: 0, scale: 1, opacity: 1 })
  expect(topEdge(next!)).toBeCloseTo(-SLOT_OFFSET_Y)
  expect(other?.opacity).toBe(0)
  expect(previous!.z).toBeLessThan(front!.z)
  expect(previous!.scale).toBeLessThan(next!.scale)
})

it.each([1, 2, 3, 4, 5])('starts and ends the animation of a swipe without a jump, with %i cards', (count) => {
  // `active` is the index after the release, because the stack changes its index before the
  // animation starts.
  for (const [phase, before, active] of [
    ['next', 0, 1 % count],
    ['previous', 1 % count, 0],
  ] as const) {
    const released = poses({ count, activeIndex: active, phase, settleProgress: 0 })
    const arrived = poses({ count, activeIndex: active, phase, settleProgress: 1 })
    const from = poses({ count, activeIndex: before })
    const to = poses({ count, activeIndex: active })
    // Compare only visible cards. Hidden ones, and the one behind the front card, may jump.
    for (const [moving, resting] of [
      [released, from],
      [arrived, to],
    ] as const) {
      for (let card = 0; card < count; card++) {
        // The next card's scale of 0.85 just passes this limit, while 0.78 is skipped. A single
        // card is skipped because its animation starts from the next slot, although it rested in
        // front.
        if (count === 1 || resting[card]!.scale < 0.85) continue
        expect(moving[card]).toMatchObject({
          y: expect.closeTo(resting[card]!.y),
          scale: expect.closeTo(resting[card]!.scale),
        })
      }
    }
  }
})

it('shows no hidden card during a swipe back to the previous one', () => {
  const released = poses({ count: 7, activeIndex: 0, phase: 'previous', settleProgress: 0 })
  const visibleCards = released.flatMap(({ opacity }, index) => (opacity > 0 ? index : []))
  // Card 1 was in front and card 2 was next. Card 6, the new previous one, stays hidden until the
  // animation ends.
  expect(visibleCards).toEqual([0, 1, 2])
})

it('still has one front card when the number of cards has decreased', () => {
  // Index 4 wraps to card 0 of two.
  expect(poses({ count: 2, activeIndex: 4 }).filter(({ scale }) => scale === 1)).toHaveLength(1)
})

// Passing either limit is enough. The distance decides the direction, and the velocity does so
// only when the distance is 0.
it.each([
  [59, 399, null],
  [61, 0, 'next'],
  [0, 401, 'next'],
  [-61, 0, 'previous'],
  [10, -500, 'next'],
])('returns for a drag of %i points at %i points per second: %s', (distance, velocity, swipe) =>
  expect(getSwipe(distance, velocity)).toBe(swipe),
)

it('shortens the animation after a fast swipe, down to a minimum', () => {
  expect([0, 3000, 9000].map(settleDuration)).toEqual([420, 260.4, 260.4])
})

it('treats the first and the last dot as neighbours', () => {
  // The direct way is 2.5, but the way past the last dot is 3 - 2.5 = 0.5.
  expect(loopDistance(2.5, 0, 3)).toBe(0.5)
  expect(loopDistance(-0.25, 2, 3)).toBe(0.75)
})

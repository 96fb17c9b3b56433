/*
 * Checks that `getStackPose` gives the right resting poses and moves cards continuously as
 * `position` changes, and that dot distances wrap around.
 */
import { loopDistance } from '@/design/indicators/DotIndicator'
import { getStackPose, SLOT_OFFSET_Y } from './stackPose'

const HEIGHT = 400
const poses = (count: number, position: number) =>
  Array.from({ length: count }, (_, index) => getStackPose(index, { count, cardHeight: HEIGHT, position, dragY: 0 }))

it('shows the next card above the front card, and hides the others', () => {
  const [front, next, other, previous] = poses(4, 0)
  expect(front).toMatchObject({ y: 0, scale: 1, opacity: 1 })
  expect(next!.y + (HEIGHT * (1 - next!.scale)) / 2).toBeCloseTo(-SLOT_OFFSET_Y)
  expect(other?.opacity).toBe(0)
  expect(previous!.zIndex).toBeLessThan(next!.zIndex)
})

it.each([1, 2, 3, 4, 5])('moves the visible cards without a jump, also from the last to the first of %i', (count) => {
  // Going from -1 to `count` crosses the wrap at both ends.
  for (let position = -1; position <= count; position += 0.01) {
    const later = poses(count, position + 0.01)
    poses(count, position).forEach((card, index) => {
      if (card.scale < 0.85) return // behind the front card
      // The steepest move is 48 points per slot, so 0.01 of a slot gives about 0.48. A jump
      // between slots would exceed the limit.
      expect(Math.abs(card.y - later[index]!.y)).toBeLessThan(1)
      expect(Math.abs(card.scale - later[index]!.scale)).toBeLessThan(0.01)
    })
  }
})

it('treats the first and the last dot as neighbours', () => {
  expect(loopDistance(2.5, 0, 3)).toBe(0.5)
  expect(loopDistance(-0.25, 2, 3)).toBe(0.75)
  // Position 7 is two full rounds past dot 1.
  expect(loopDistance(7, 1, 3)).toBe(0)
})

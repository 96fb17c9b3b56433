/*
 * Stacks a chapter's steps into a vertical chain for any `historyProgress` between the compact
 * card (0) and the History view (1). `chainHeight` and `chainRows` add up the same gaps and step
 * heights, so a card sized with the first fits the rows of the second. Nothing is kept between
 * calls.
 */
import { lerp, ramp } from '@/design/motion/progress'
import { radius, spacing } from '@/design/tokens'
import type { Rect } from '../ShellMorphCanvasProps'

export const STEP_HEIGHT = spacing[80]
export const STEP_GAP = spacing[40]

export type StepRow = { bubble: { x: number; y: number; radius: number }; card: Rect; cardRadius: number }

/** The compact card shows only the first two steps. */
const isOnCompactCard = (index: number) => {
  'worklet'
  return index < 2
}

function stepHeight(index: number, historyProgress: number) {
  'worklet'
  // Steps from the third on grow from nothing: at progress 0, three steps take 28 + 16 + 28 = 72
  // points, the same as two.
  return lerp(isOnCompactCard(index) ? 28 : 0, STEP_HEIGHT, historyProgress)
}

function gapAbove(index: number, historyProgress: number) {
  'worklet'
  if (index === 0) return 0
  return lerp(isOnCompactCard(index) ? 16 : 0, STEP_GAP, historyProgress)
}

export function chainHeight(historyProgress: number, count: number) {
  'worklet'
  let height = 0
  for (let index = 0; index < count; index++)
    height += gapAbove(index, historyProgress) + stepHeight(index, historyProgress)
  return height
}

export function stepOpacity(index: number, historyProgress: number) {
  'worklet'
  return isOnCompactCard(index) ? 1 : ramp(historyProgress, 0.2, 0.5)
}

/** Returns the positions of all steps, one below the other. Bubbles alternate between left and right. */
export function chainRows(
  historyProgress: number,
  { x, y, width }: { x: number; y: number; width: number },
  count: number,
) {
  'worklet'
  const rows: StepRow[] = []
  const bubble = lerp(8, 12, historyProgress)
  // The bubble's diameter plus a gap: 2 * 8 + 8 = 24 at progress 0, 2 * 12 + 16 = 40 at 1.
  const indent = 2 * bubble + lerp(8, 16, historyProgress)
  let top = y
  // Without a width there are no rows, although `chainHeight` still counts the steps.
  for (let index = 0; width > 0 && index < count; index++) {
    const height = stepHeight(index, historyProgress)
    const onLeft = index % 2 === 0
    top += gapAbove(index, historyProgress)
    rows.push({
      bubble: { x: onLeft ? x + bubble : x + width - bubble, y: top + height / 2, radius: bubble },
      card: { x: onLeft ? x + indent : x, y: top, width: Math.max(0, width - indent), height },
      cardRadius: lerp(8, radius.small, historyProgress),
    })
    top += height
  }
  return rows
}

/** Distances between the ends of a connector and the middle of its bubbles. */
export function connectorInsets(index: number, historyProgress: number) {
  'worklet'
  // Apart from the first connector, the insets equal the bubble radius in `chainRows`, which grows
  // from 8 to 12.
  const [start, end] = index === 0 ? [5.5, 1.5] : [8, 8]
  return { start: lerp(start, 12, historyProgress), end: lerp(end, 12, historyProgress) }
}

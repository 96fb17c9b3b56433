import { lerp, ramp } from '@/design/progress'
import { radius, spacing } from '@/design/tokens'
import type { Rect } from '../ShellMorphCanvasProps'

export const STEP_HEIGHT = spacing[80]
export const STEP_GAP = spacing[40]

export type StepRow = { bubble: { x: number; y: number; radius: number }; card: Rect; cardRadius: number }

/** The compact card shows only the first two steps. */
const isCompact = (index: number) => {
  'worklet'
  return index < 2
}

function stepHeight(index: number, history: number) {
  'worklet'
  return lerp(isCompact(index) ? 28 : 0, STEP_HEIGHT, history)
}

function gapAbove(index: number, history: number) {
  'worklet'
  if (index === 0) return 0
  return lerp(isCompact(index) ? 16 : 0, STEP_GAP, history)
}

export function chainHeight(history: number, count: number) {
  'worklet'
  let height = 0
  for (let index = 0; index < count; index++) height += gapAbove(index, history) + stepHeight(index, history)
  return height
}

export function stepOpacity(index: number, history: number) {
  'worklet'
  return isCompact(index) ? 1 : ramp(history, 0.2, 0.5)
}

/** Returns the positions of all steps, one below the other. Bubbles alternate between left and right. */
export function chainRows(history: number, { x, y, width }: { x: number; y: number; width: number }, count: number) {
  'worklet'
  const rows: StepRow[] = []
  const bubble = lerp(8, 12, history)
  const indent = 2 * bubble + lerp(8, 16, history)
  let top = y
  for (let index = 0; width > 0 && index < count; index++) {
    const height = stepHeight(index, history)
    const onLeft = index % 2 === 0
    top += gapAbove(index, history)
    rows.push({
      bubble: { x: onLeft ? x + bubble : x + width - bubble, y: top + height / 2, radius: bubble },
      card: { x: onLeft ? x + indent : x, y: top, width: Math.max(0, width - indent), height },
      cardRadius: lerp(8, radius.small, history),
    })
    top += height
  }
  return rows
}

/** Distances between the ends of a connector and the middle of its bubbles. */
export function connectorInsets(index: number, history: number) {
  'worklet'
  const [start, end] = index === 0 ? [5.5, 1.5] : [8, 8]
  return { start: lerp(start, 12, history), end: lerp(end, 12, history) }
}

import { blue, pink, yellow } from './colors'
import { fillBox, type Pen } from './pen'

type TutorPills = {
  heights: number[]
  width: number
  /** Distance between the left edges of two pills. */
  distance: number
  left: number
  /** Vertical position of the middle of all pills. */
  middle: number
}

/** Draws the tutor as a small picture: four coloured pills side by side. */
export function drawTutorPills(pen: Pen, { heights, width, distance, left, middle }: TutorPills) {
  'worklet'
  const colors = [blue, yellow, pink, blue]
  for (const [index, height] of heights.entries()) {
    const pill = { x: left + distance * index, y: middle - height / 2, width, height }
    fillBox(pen, pill, width / 2, colors[index]!)
  }
}

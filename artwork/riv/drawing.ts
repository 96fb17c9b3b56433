/** Position relative to the parent. Lengths are in artboard units, angles in degrees. */
export type Placement = {
  x?: number
  y?: number
  rotation?: number
  scaleX?: number
  scaleY?: number
  opacity?: number
}

export type Paint = {
  fill?: string | Gradient
  stroke?: { color: string; width: number; from?: number; to?: number }
}

export type Gradient = {
  form: 'linear' | 'radial'
  from: Point
  to: Point
  colors: string[]
}

type Point = readonly [x: number, y: number]

/** A corner, or a curve through a point. The two handles of a curve are relative to the point. */
export type Vertex = Point | Curve
export type Curve = {
  at: Point
  before: Point
  after: Point
}

export type Outline =
  | { form: 'rectangle'; width: number; height: number; corners: Corners }
  | { form: 'ellipse'; width: number; height: number }
  | { form: 'path'; points: readonly Vertex[]; closed: boolean }

type Corners = {
  cornerTopLeft: number
  cornerTopRight: number
  cornerBottomRight: number
  cornerBottomLeft: number
}

export interface Group extends Placement {
  name: string
  /** From back to front. */
  children: Drawing[]
}

export interface Shape extends Placement, Paint {
  name: string
  outline: Outline
}

export type Drawing = Group | Shape

let unnamed = 0
const anonymous = () => `part ${++unnamed}`

export function group(name: string, placement: Placement, children: Drawing[]): Group {
  return { name, ...placement, children }
}

type Box = Placement & Paint & { name?: string; width: number; height: number }

export function rectangle({
  width,
  height,
  corner = 0,
  name = anonymous(),
  ...rest
}: Box & { corner?: number }): Shape {
  const corners = { cornerTopLeft: corner, cornerTopRight: corner, cornerBottomRight: corner, cornerBottomLeft: corner }
  return { name, ...rest, outline: { form: 'rectangle', width, height, corners } }
}

export function ellipse({ width, height, name = anonymous(), ...rest }: Box): Shape {
  return { name, ...rest, outline: { form: 'ellipse', width, height } }
}

type Line = Placement & Paint & { name?: string; points: readonly Vertex[]; closed?: boolean }

export function path({ points, closed = false, name = anonymous(), ...rest }: Line): Shape {
  return { name, ...rest, outline: { form: 'path', points, closed } }
}

/** A shallow arc between two points at the same height. It bends down by `depth`, like a smile. */
export function arc(width: number, depth: number): Vertex[] {
  const half = width / 2
  const reach = width * 0.28
  const drop = (depth * 4) / 3
  return [
    { at: [-half, 0], before: [0, 0], after: [half - reach, drop] },
    { at: [half, 0], before: [reach - half, drop], after: [0, 0] },
  ]
}

/** Width and height of a rounded corner. `fullness` 0.5523 makes it elliptical, a larger value more square. */
export type Rounding = {
  along: number
  down: number
  fullness?: number
}

/**
 * Returns the outline of a box, clockwise from the left. Its left and right corners can have different roundings.
 * All boxes have the same eight points, so that animations can turn one into another.
 */
export function box(width: number, height: number, left: Rounding, right: Rounding): Curve[] {
  const [x, y] = [width / 2, height / 2]
  const still: Point = [0, 0]
  const up = ({ down, fullness = 0.5523 }: Rounding) => down * fullness
  const out = ({ along, fullness = 0.5523 }: Rounding) => along * fullness
  return [
    { at: [-x, left.down - y], before: still, after: [0, -up(left)] },
    { at: [left.along - x, -y], before: [-out(left), 0], after: still },
    { at: [x - right.along, -y], before: still, after: [out(right), 0] },
    { at: [x, right.down - y], before: [0, -up(right)], after: still },
    { at: [x, y - right.down], before: still, after: [0, up(right)] },
    { at: [x - right.along, y], before: [out(right), 0], after: still },
    { at: [left.along - x, y], before: still, after: [-out(left), 0] },
    { at: [-x, y - left.down], before: [0, up(left)], after: still },
  ]
}

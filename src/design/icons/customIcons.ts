/*
 * Holds illustrations as plain data: lists of shapes on a square grid, coloured almost entirely
 * from the design tokens. Small helpers build the common shapes, and circles become path outlines
 * too, so whatever draws an illustration has to handle only paths. The order within a list
 * matters, because overlapping shapes are stacked from first to last.
 */
import { primitive } from '../tokens'

const { blue, pink, yellow } = primitive.brand
const cream = primitive.cream[200]
const white = primitive.neutrals['white-100']

/** Width and height of the grid on which the illustrations are drawn. */
export const CUSTOM_ICON_GRID = 120

/** One shape of an illustration. The stroke is drawn over the fill. */
export type CustomIconShape = {
  /**
   * SVG path data in grid units. `CustomIcon` uses it as the React key, so it must be unique
   * within an illustration.
   */
  outline: string
  /**
   * If left out, the inside stays empty.
   */
  fill?: string
  /**
   * Without a colour no line is drawn, whatever the width.
   */
  stroke?: string
  /**
   * In grid units; half of it lies on each side of the outline.
   */
  strokeWidth?: number
  /** Whether lines have round ends and corners. */
  round?: boolean
}

/**
 * Starts at the leftmost point and draws two half circles, there and back, since a single arc that
 * ends where it starts would draw nothing. `circle(60, 20, 8)` gives `M52 20a8 8 0 1 1 16 0a8 8 0
 * 1 1 -16 0Z`.
 */
const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0Z`

/**
 * Has no stroke, so the radius is its full extent: 16 units across by default.
 */
const dot = (x: number, y: number, fill: string, r = 8): CustomIconShape => ({ outline: circle(x, y, r), fill })

/**
 * `round` stays unset, so an open line stops exactly at its end points and corners are pointed.
 */
const line = (outline: string, stroke: string, strokeWidth = 8): CustomIconShape => ({ outline, stroke, strokeWidth })

/**
 * Round ends reach half the width beyond the end points: `M24 79H96` at width 8 covers 20 to 100.
 */
const roundLine = (outline: string, stroke: string, strokeWidth = 8): CustomIconShape => ({
  ...line(outline, stroke, strokeWidth),
  round: true,
})

/** Flat illustrations. They are drawn by `CustomIcon`, and on the canvas of the home. */
export const customIcons = {
  bellNotification: [
    line('M36 78V46a24 24 0 0 1 48 0V78', cream),
    roundLine('M24 79H96', blue),
    { outline: 'M52 91H68a8 8 0 0 1-16 0Z', fill: yellow },
    { outline: circle(81, 34, 12), fill: pink, stroke: white, strokeWidth: 8 },
  ],
  loadingActivity: [
    roundLine('M60 60V48', pink),
    roundLine('M60 60L74.14 45.83', yellow),
    dot(60, 20, blue),
    dot(88.28, 31.72, cream),
    dot(100, 60, cream),
    dot(88.28, 88.28, cream),
    dot(60, 100, cream),
    dot(31.72, 88.28, cream),
    dot(20, 60, cream),
    dot(31.72, 31.72, cream),
  ],
  voiceMic: [
    { outline: 'M47 34a12 12 0 0 1 24 0V58a12 12 0 0 1-24 0Z', fill: '#0069FE' },
    roundLine('M59 82V98', pink),
    line('M35 56V58a24 24 0 0 0 48 0V56', cream),
    { outline: circle(83, 49, 8), fill: yellow, stroke: white, strokeWidth: 4 },
  ],
  travel: [
    {
      outline:
        'M22.2 62.6L27.4 60.2Q29 59.4 30.6 60.4L38.4 65L53.6 57.9L36.6 44.4Q34.6 42.6 37 41.5L42.6 38.9Q44.4 38 46.4 38.8L74.6 48.1L87 42.3Q95.8 38.4 99 44.2Q101.8 50.2 93.4 54.4L43.4 77.7Q35 81.6 30.4 75.8L21.2 65.4Q19.6 63.6 22.2 62.6Z',
      fill: cream,
    },
    roundLine('M24.16 97H69.28', blue),
    roundLine('M83.92 97H95.84', pink),
    dot(28, 26, yellow),
  ],
  success: [
    dot(100.75, 19.06, pink),
    dot(45.59, 24.72, pink),
    dot(95.09, 74.22, pink),
    line('M67 63C73 53 80 50 84 56C88 62 95 62 96 53C97 46 100 43 106 42', blue),
    line('M57 52C66 49 71 43 66 36C61 29 65 23 73 25C78 26 80 20 79 14', yellow),
    line('M33.78 46.84L72.97 86.03L19.43 100.38Z', cream),
  ],
  building: [
    dot(48, 35, blue),
    dot(48, 59, blue),
    dot(72, 35, pink),
    dot(72, 59, blue),
    line('M28 112V20a8 8 0 0 1 8-8H84a8 8 0 0 1 8 8V112', cream),
    line('M48 112V88a8 8 0 0 1 8-8h8a8 8 0 0 1 8 8V112', yellow),
  ],
  food: [
    roundLine('M28 76H68', blue),
    roundLine('M82 76H92', pink),
    roundLine('M28 60C32 60 33 64 37 64S45 60 49 60S56 64 60 64S68 60 72 60S79 64 83 64S88 60 92 60', yellow),
    roundLine('M28 45C28 29 41 19 60 19S92 29 92 45A4 4 0 0 1 88 49H32A4 4 0 0 1 28 45Z', cream),
    roundLine('M28 85V86a16 16 0 0 0 16 16H76a16 16 0 0 0 16-16V85', cream),
  ],
  checklist: [
    dot(26, 36, blue),
    dot(26, 60, pink),
    dot(26, 84, yellow),
    roundLine('M50 36H94', cream, 16),
    roundLine('M50 60H94', cream, 16),
    roundLine('M50 84H58', cream, 16),
  ],
  plusSparkle: [
    roundLine('M54 40V88', blue, 12),
    roundLine('M30 64H78', blue, 12),
    roundLine('M92 22V42', yellow),
    roundLine('M82 32H102', yellow),
    dot(96, 70, pink),
    dot(28, 96, cream),
  ],
} satisfies Record<string, CustomIconShape[]>

/**
 * Follows the keys above, so a new illustration is a valid name at once. `satisfies` checks the
 * shapes but keeps the exact keys; a `Record` annotation would widen this type to `string`.
 */
export type CustomIconName = keyof typeof customIcons

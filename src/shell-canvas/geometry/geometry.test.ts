/*
 * Checks the shell's geometry as plain numbers, without rendering. Each test changes a few values
 * of a resting layout or motion, builds a whole frame from them with `frameOf`, and compares
 * positions at chosen progress values. Touch targets and text visibility are compared with that
 * same frame, so they can't drift away from what is drawn.
 */
import { shellFrame } from './frame'
import { LINE, shellLayout } from './layout'
import { NO_RECT, shellMotion } from './motion'
import { cardTargets, pastChapterTarget, stepTarget } from './targets'
import { visibleShare } from './visibleShare'

// The same size as the window in `layoutOf`, so that sizes derived from the screen and from the
// window agree.
jest.mock('@/platform/screens/screenSize', () => ({ screenSize: () => ({ width: 393, height: 852 }) }))

const column = { x: 24, width: 345 }

/**
 * The top inset of 47 puts the title at 63, and the bottom inset makes the screen 852 + 34 = 886
 * high.
 */
const layoutOf = (changes: Partial<Parameters<typeof shellLayout>[0]> = {}) =>
  shellLayout({
    window: { width: 393, height: 852 },
    insets: { top: 47, bottom: 34 },
    column,
    compactRect: { x: 24, y: 63, width: 345, height: 271 },
    practiceRect: { x: 24, y: 500, width: 345, height: 140 },
    hasPreviousCard: true,
    hasFooter: true,
    stepCount: 3,
    detailStepCount: 4,
    introHeight: 467,
    ...changes,
  })

/**
 * `NO_RECT` has no width, so `shellMotion` lets a chapter view grow from the card. Tests that
 * spread `source` make it grow from a past chapter's row.
 */
const REST = {
  historyProgress: 0,
  chapterProgress: 0,
  practiceProgress: 0,
  isChapterOpening: true,
  scrollY: 0,
  chapterScroll: 0,
  compactShift: 0,
  sourceRect: NO_RECT,
  sourceIndex: -1,
}
const frameOf = (motion: Partial<typeof REST>, layout = layoutOf()) =>
  shellFrame(layout, shellMotion({ ...REST, ...motion }))

it('expands the compact card to the History view', () => {
  const frames = [0, 0.5, 1].map((historyProgress) => frameOf({ historyProgress }, layoutOf({ stepCount: 2 })))
  expect(frames.map(({ background }) => [background.x, background.width, background.radius])).toEqual([
    [24, 345, 32],
    [12, 369, 16],
    [0, 393, 0],
  ])
  // The height at 0.5 is below the average of both ends, 269.5, because the footer's line only
  // starts to grow there. The top moves evenly.
  const rounded = frames.map(({ card: { box } }) => [box.y, box.height].map((value) => Number(value.toFixed(2))))
  expect(rounded).toEqual([
    [136.94, 178.28],
    [126.44, 262.24],
    [115.94, 360.72],
  ])
})

it.each([
  [0, 2, 1],
  [300, 6, 12],
  [77, 1, 3],
])(
  'puts touch targets where the canvas draws, scrolled by %i, with %i steps and %i past chapters',
  (scrollY, stepCount, past) => {
    const { steps, stack } = frameOf({ historyProgress: 1, scrollY }, layoutOf({ stepCount }))
    // The top of the card in the History view: title top, title line, and the two gaps below the
    // title.
    const card = cardTargets(63 + LINE.labelM + 16 + 20, stepCount, true)
    // Targets are relative to the scrolled content and frames to the window, hence the subtraction
    // of `scrollY`. Rows need no `scale` here, as it is 1 at full progress.
    const apart = [
      ...steps.map((step, index) => step.card.y - (card.stepsTop + stepTarget(index).top - scrollY)),
      ...Array.from(
        { length: past },
        (_, index) => stack.y + index * stack.rowDistance - (pastChapterTarget(card, index).top - scrollY),
      ),
    ]
    expect(Math.max(...apart.map(Math.abs))).toBeCloseTo(0)
  },
)

/** A past chapter in the History view. */
const row = { x: 24, y: 700, width: 345, height: 96 }
const source = { sourceRect: row, sourceIndex: 1 }

// The heights lie on both sides of `MIN_INTRO_SPEED` (600), which decides how fast the
// introduction pushes the card.
it.each([467, 611])('shows the steps of a chapter below an introduction of height %i', (introHeight) => {
  const layout = layoutOf({ introHeight })
  const ofCard = frameOf({ historyProgress: 1, chapterProgress: 1 }, layout)
  const ofRow = frameOf({ historyProgress: 1, chapterProgress: 1, ...source }, layout)
  expect([ofCard.steps[0]?.card.y, ofRow.pastChapterSteps[0]?.card.y]).toEqual(Array(2).fill(layout.chapterStepsTop))
})

it('keeps the steps of a scrolled past chapter below its introduction while the chapter closes', () => {
  const distances = [1, 0.75, 0.5, 0.25].map((chapterProgress) => {
    const motion = { historyProgress: 1, chapterProgress, chapterScroll: 500, ...source }
    const { chapter } = frameOf(motion)
    return chapter.steps.y - chapter.intro.y
  })
  // The set has one entry only if all distances are equal: the introduction's height plus
  // `INTRO_GAP`. Both positions subtract the same scroll distance, so it cancels out.
  expect(new Set(distances)).toEqual(new Set([467 + 40]))
})

// At progress 0.5, the background ends at 31.5 + 578.5 = 610, above the text at 700. The chapter
// that grows from `row` then covers 350 to 841, so it hides card texts at 400 but not at 200.
it.each([
  ['on the compact card', {}, 'card', 200, 1],
  ['below the growing card', { historyProgress: 0.5 }, 'row', 700, 0],
  ['behind the chapter that opens', { historyProgress: 1, chapterProgress: 0.5, ...source }, 'card', 400, 0],
  ['above that chapter', { historyProgress: 1, chapterProgress: 0.5, ...source }, 'card', 200, 1],
  [
    'in that chapter, but above its growing edge',
    { historyProgress: 1, chapterProgress: 0.5, ...source },
    'chapter',
    200,
    0,
  ],
  ['in that chapter', { historyProgress: 1, chapterProgress: 1, ...source }, 'chapter', 200, 1],
] as const)('shows or hides a text %s', (_, motion, layer, y, share) => {
  expect(visibleShare(frameOf(motion), layer, { y, height: 20 })).toBe(share)
})

it('does not fade a long text while the learner scrolls it out of the window', () => {
  // The text spans -150 to 100, so 150 points of it are above the window.
  const frame = frameOf({ historyProgress: 1, chapterProgress: 1, chapterScroll: 500 })
  expect(visibleShare(frame, 'chapter', { y: -150, height: 250 })).toBe(1)
})

it.each([
  ['the card into the History view', (historyProgress: number) => ({ historyProgress })],
  [
    'the History view into a chapter',
    (chapterProgress: number) => ({ historyProgress: 1, chapterProgress, scrollY: 120 }),
  ],
  [
    'a row into its chapter',
    (chapterProgress: number) => ({
      historyProgress: 1,
      chapterProgress,
      scrollY: 120,
      ...source,
    }),
  ],
  ['the practice card into the practice', (practiceProgress: number) => ({ practiceProgress })],
])('morphs %s without jumps', (_, motionAt: (progress: number) => Partial<typeof REST>) => {
  const STEPS = 200
  const frames = Array.from({ length: STEPS + 1 }, (_, step) => places(frameOf(motionAt(step / STEPS))))
  // After `slice(1)`, `step` is the index of the previous frame. The practice card's height grows
  // by (886 - 140) / 200 = 3.73 points per step, well below the limit of 12.
  const jumps = frames
    .slice(1)
    .flatMap((frame, step) =>
      Object.keys(frame).filter((place) => Math.abs(frame[place]! - frames[step]![place]!) > 12),
    )
  expect(jumps).toEqual([])
})

/** Returns every position and size in a frame by its path. */
function places(value: unknown, path = ''): Record<string, number> {
  // Opacities and progress values are left out, since a limit in points means nothing for them.
  if (typeof value === 'number')
    return /\.(x|y|width|height|radius|scale|left|right)$/.test(path) ? { [path]: value } : {}
  if (typeof value !== 'object' || value === null) return {}
  // Array entries use their index as key, which gives paths such as `.steps.0.card.y`.
  return Object.assign({}, ...Object.entries(value).map(([key, inner]) => places(inner, `${path}.${key}`)))
}

/*
 * Checks the small decision rules of the home with tables of cases: what is shown about the plan,
 * how far a swipe moves the idle slides, which page a drag ends on, and how high the top bar is.
 * The rules are called directly with plain values, so nothing is rendered.
 */
import { getPlanDisplay } from './getPlanDisplay'
import { slidesFromSwipe } from './idle/useSlideGesture'
import { homeNavBarHeight } from './nav-bar/homeNavBarHeight'
import { pageAfterDrag } from './pager/VerticalPager'

/**
 * Each plan case spreads this finished, idle state and overrides only the fields that matter to
 * it.
 */
const plan = { status: 'ready', loading: false, homeOwnsPlanLoading: false } as const

it.each([
  ['the objective, even while a plan is being generated', { ...plan, status: 'generating' }, true, {}],
  ['that a plan is being generated', { ...plan, status: 'generating' }, false, { loading: true }],
  ['that a plan has failed', { ...plan, status: 'failed' }, false, { recovery: 'failed' }],
  ['that a failed plan is being retried', { ...plan, status: 'failed', loading: true }, false, { loading: true }],
  ['that there is no plan', { ...plan, status: 'empty' }, false, { recovery: 'empty' }],
  [
    'that the plan is loading after a change of language',
    { ...plan, status: 'empty', homeOwnsPlanLoading: true },
    false,
    { loading: true },
  ],
  ['nothing for a finished plan without an objective', plan, false, {}],
  ['that the plan is loading when the app starts', { ...plan, status: 'not_fetched' }, false, { loading: true }],
] as const)('shows %s', (_, state, hasObjective, expected: { loading?: boolean; recovery?: string }) => {
  // An expectation that a row leaves out becomes `false` or `undefined`, so `{}` demands that
  // neither loading nor recovery is shown.
  expect(getPlanDisplay(state, hasObjective)).toEqual({
    planLoadingVisible: expected.loading ?? false,
    planRecoveryVariant: expected.recovery,
  })
})

// A positive result means a swipe to the left. Speed can make up for distance: 30 points at speed
// 400 move a slide, while 39 points at speed 40 do not.
it.each([
  ['a short flick', { translationX: -30, velocityX: -400 }, 1],
  ['a slow drag that ends too early', { translationX: -39, velocityX: -40 }, 0],
  ['a drag to the left that ends with a movement to the right', { translationX: -50, velocityX: 400 }, 1],
  ['a drag to the right', { translationX: 41, velocityX: 0 }, -1],
])('returns the number of slides for %s', (_, release, slides) => {
  expect(slidesFromSwipe(release)).toBe(slides)
})

// Without speed the nearest page wins, so 1.6 gives 2 and 1.4 gives 1. A fast upward drag has a
// negative velocity and leads to the higher page, even from 1.1.
it.each([
  ['a slow drag past the middle', { position: 1.6, velocityY: 0 }, 2],
  ['a slow drag that ends before the middle', { position: 1.4, velocityY: 0 }, 1],
  ['a fast drag', { position: 1.1, velocityY: -900 }, 2],
  ['a fast drag in the other direction', { position: 0.9, velocityY: 900 }, 0],
  ['a fast drag back to the home', { position: 1.25, velocityY: 600 }, 1],
])('shows the right page after %s', (_, drag, page) => {
  expect(pageAfterDrag({ lastPage: 2, ...drag })).toBe(page)
})

it('makes the top bar higher on phones with a notch', () => {
  const phone = (height: number) => height
  // The insets differ by 39 but the heights only by 11, so the inset is not simply added to a
  // fixed height.
  expect([20, 59].map((inset) => homeNavBarHeight(inset, phone))).toEqual([146, 157])
})

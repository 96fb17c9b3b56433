import { slidesFromSwipe } from './idle/useSlideGesture'
import { homeNavBarHeight } from './nav-bar/homeNavBarHeight'
import { pageAfterDrag } from './pager/VerticalPager'
import { planOnHome } from './planOnHome'

const plan = { status: 'ready', loading: false, homeOwnsPlanLoading: false } as const

it.each([
  ['an objective beats a plan in the making', { ...plan, status: 'generating' }, true, {}],
  ['a plan in the making', { ...plan, status: 'generating' }, false, { loading: true }],
  ['a failed plan', { ...plan, status: 'failed' }, false, { recovery: 'failed' }],
  ['a failed plan that is tried again', { ...plan, status: 'failed', loading: true }, false, { loading: true }],
  ['no plan', { ...plan, status: 'empty' }, false, { recovery: 'empty' }],
  [
    'no plan yet after a change of language',
    { ...plan, status: 'empty', homeOwnsPlanLoading: true },
    false,
    { loading: true },
  ],
  ['a ready plan without an objective', plan, false, {}],
  ['nothing known', { ...plan, status: 'not_fetched' }, false, {}],
] as const)('shows %s', (_, state, hasObjective, expected: { loading?: boolean; recovery?: string }) => {
  expect(planOnHome(state, hasObjective)).toEqual({
    planLoadingVisible: expected.loading ?? false,
    planRecoveryVariant: expected.recovery,
  })
})

it.each([
  ['a short flick', { translationX: -30, velocityX: -400 }, 1],
  ['a slow drag that ends too early', { translationX: -39, velocityX: -40 }, 0],
  ['a drag to the left that swings back', { translationX: -50, velocityX: 400 }, 1],
  ['a drag to the right', { translationX: 41, velocityX: 0 }, -1],
])('changes the slide after %s', (_, release, slides) => {
  expect(slidesFromSwipe(release)).toBe(slides)
})

it.each([
  ['a slow drag past the middle', { position: 1.6, velocityY: 0 }, 2],
  ['a slow drag that stays on this side', { position: 1.4, velocityY: 0 }, 1],
  ['a fling', { position: 1.1, velocityY: -900 }, 2],
  ['a fling the other way', { position: 0.9, velocityY: 900 }, 0],
  ['a fling back home', { position: 1.25, velocityY: 600 }, 1],
])('pages after %s', (_, drag, page) => {
  expect(pageAfterDrag({ lastPage: 2, ...drag })).toBe(page)
})

it('keeps the top bar clear of a notch', () => {
  const phone = (height: number) => height
  expect([20, 59].map((inset) => homeNavBarHeight(inset, phone))).toEqual([146, 157])
})

/*
 * Checks the rules for dragging a page right at their thresholds, and then what `progressContent`
 * derives from a plan with two past chapters and from no plan at all.
 */
import { decideTouch, isPageDismissed } from './pageDragRules'
import { progressContent } from './progress/progressContent'

// 12 points sideways are within the limit of 16 and 3 upright are below 8, so the direction stays
// open. Exactly 8 is enough to decide. In the last row, 17 sideways exceeds both 16 and the 10
// points towards the home, so it scrolls.
it.each([
  ['of only a few points', { horizontal: 12, towardsHome: 3 }, true, 'wait'],
  ['towards the home', { horizontal: 3, towardsHome: 8 }, true, 'drag'],
  ['towards the home, but the page can still scroll', { horizontal: 3, towardsHome: 8 }, false, 'scroll'],
  ['away from the home', { horizontal: 0, towardsHome: -9 }, true, 'scroll'],
  ['sideways', { horizontal: -17, towardsHome: 10 }, true, 'scroll'],
])('handles a touch %s', (_, move, canDragPage, decision) => {
  expect(decideTouch(move, canDragPage)).toBe(decision)
})

// Both limits are exclusive, so 120 points at speed 800 keep the page. One value above its limit
// is enough, whatever the other is.
it.each([
  [121, 0, true],
  [120, 800, false],
  [20, 801, true],
])('dismisses a page that was dragged by %i points at speed %i: %s', (distance, speed, leaves) => {
  expect(isPageDismissed({ distance, speed })).toBe(leaves)
})

const chapter = (id: number, title: string) => ({ id, title, objectives: [] })
const plan = {
  historical_chapters: [
    { ...chapter(7, 'At the café'), status: 'stopped' as const },
    { ...chapter(12, 'On the road'), status: 'completed' as const },
  ],
  completed_chapters: [],
  active_chapter: { ...chapter(13, 'Among friends'), draft_chapters: [''] },
  insights: null,
}

it('lists past chapters with the newest first, and has a card only for completed ones', () => {
  // The selected id is a string, although the plan's ids are numbers.
  const content = progressContent(plan, '7')
  expect(content.past.map(({ title, status }) => [title, status])).toEqual([
    ['On the road', 'completed'],
    ['At the café', 'stopped'],
  ])
  expect([content.detail.title, content.badgeChapter, content.nextChapter]).toEqual([
    'At the café',
    undefined,
    undefined,
  ])
  expect(progressContent(plan, '12').badgeChapter?.title).toBe('On the road')
  expect(progressContent(null)).toMatchObject({ chain: [], past: [], detail: { title: '' } })
})

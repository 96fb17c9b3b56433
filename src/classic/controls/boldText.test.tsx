/*
 * Checks that `renderBoldText` and `stripBoldMarkers` agree on the visible text, also when a
 * closing marker is absent.
 */
import { render } from '@testing-library/react'
import { stripBoldMarkers } from '@/core/words'
import { renderBoldText } from './boldText'

it.each([
  ['Have an account? {bold}Sign In{/bold}', 'Have an account? Sign In', ['Sign In']],
  ['{bold}Note:{/bold} {bold}two{/bold} runs', 'Note: two runs', ['Note:', 'two']],
  ['All the {bold}rest', 'All the rest', ['rest']],
  ['Nothing bold', 'Nothing bold', []],
])('shows the bold parts of "%s"', (text, shown, bold) => {
  const { container } = render(renderBoldText(text))
  expect(container.textContent).toBe(shown)
  // The first element is the outer text. `children` skips plain text nodes, which leaves the bold
  // runs.
  const runs = [...container.firstElementChild!.children]
  expect(runs.map((run) => run.textContent)).toEqual(bold)
  expect(stripBoldMarkers(text)).toBe(shown)
})

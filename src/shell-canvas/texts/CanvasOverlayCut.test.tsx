/*
 * Renders the cut with one fixed frame and box, then reads the vertical shifts of its three nested
 * views from the inline styles. The visible range is computed from these shifts, because the test
 * compares what remains on the screen and not single style values.
 */
import { render } from '@testing-library/react'
import { makeMutable } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import { CanvasOverlayCut } from './CanvasOverlayCut'

const screen = { width: 393, height: 852 }

it.each([
  { shape: 'a card within the screen', top: 100, height: 300, visible: [100, 400] },
  { shape: 'a card higher than the screen', top: 116, height: 900, visible: [116, 852] },
  { shape: 'the same card scrolled up', top: -84, height: 900, visible: [0, 816] },
  { shape: 'a shape that is scrolled away', top: -400, height: 300, visible: [] },
])('clips texts to $shape', ({ top, height, visible }) => {
  const frame = makeMutable({ screen } as ShellFrame)
  const box = () => ({ x: 24, y: top, width: 345, height })
  const { container } = render(
    <CanvasOverlayCut frame={frame} box={box}>
      {null}
    </CanvasOverlayCut>,
  )
  const [outer = 0, inner = 0, content = 0] = [...container.querySelectorAll('div')].map(({ style }) =>
    Number(style.transform.match(/translateY\((.*)px\)/)?.[1]),
  )
  // Both panes are as high as the screen, so the visible range is where they overlap with it. Box
  // 100 to 400: outer = 400 - 852 = -452, inner = 852 - 300 = 552, which gives 100 to 400.
  const from = Math.max(0, outer, outer + inner)
  const to = screen.height + Math.min(0, outer, outer + inner)
  expect(from < to ? [from, to] : []).toEqual(visible)
  expect(outer + inner + content).toBe(0) // the texts themselves stay in place
})

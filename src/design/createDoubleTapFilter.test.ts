/*
 * Feeds presses with chosen times to the filter, to check a whole series of taps and not just one
 * pair.
 */
import { notePress } from '@/platform/pressTime'
import { createDoubleTapFilter } from './createDoubleTapFilter'

it('ignores all quick taps after the first one, until the learner pauses', () => {
  const isSecondTap = createDoubleTapFilter()
  const tap = (isTranscriptOpen: boolean, madeAt: number) => {
    notePress(madeAt)
    return isSecondTap(isTranscriptOpen)
  }
  // The taps at 1200 and 1400 each come 200 ms after the one before; the last comes after 400 ms,
  // beyond the limit of 350.
  expect([tap(true, 1000), tap(false, 1200), tap(false, 1400), tap(false, 1800)]).toEqual([false, true, true, false])
})

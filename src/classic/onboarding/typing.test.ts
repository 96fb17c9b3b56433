/*
 * Plays `nextTick` step by step without real timers and records each change of the visible text
 * with the sum of the waits so far.
 */
import { nextTick, START, shownText, type Typing } from './typing'

/** Returns each text that is shown as "TIME TEXT", with the time in ms. */
function play(sequence: string[], loop: boolean, ticks: number) {
  const shown: string[] = []
  let typing: Typing | undefined = START
  let time = 0
  for (let tick = 0; typing && tick < ticks; tick++) {
    const { wait, next }: ReturnType<typeof nextTick> = nextTick(typing, {
      sequence,
      loop,
      letterMs: 40,
      pauseMs: 1000,
      delayMs: 1500,
    })
    time += wait
    const text = next && shownText(next, sequence)
    if (text !== undefined && text !== shownText(typing, sequence)) shown.push(`${time} ${text}`)
    typing = next
  }
  return shown
}

it('types a text, pauses, deletes it and types the next one', () => {
  // The first letter comes at 1500 + 40 + 40 = 1580, because leaving the waiting phase shows
  // nothing yet. 'Hi' then stays for 1000 + 40 ms.
  expect(play(['Hi', 'Yo'], true, 9)).toEqual(['1580 H', '1620 Hi', '2660 H', '2700 ', '2780 Y', '2820 Yo'])
})

it('stops after the last text, or repeats them all with `loop`', () => {
  expect(play(['A'], false, 100)).toHaveLength(2)
  expect(play(['A'], true, 100).length).toBeGreaterThan(10)
  // With no texts the loop keeps running on an empty text, so nothing is recorded.
  expect(play([], true, 50)).toEqual([])
})

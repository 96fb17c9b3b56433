/*
 * Pins exact results with made-up input: texts of tips, spectra, and volumes over time. No clock
 * is involved in the turn tests, because `turnEnds` counts up the time that it passes to the
 * silence detector.
 */
import { spectrumOf } from '@/platform/sound/spectrum'
import { createSilenceDetector } from '../turns/silenceDetector'
import { computeVisualizerMagnitudes } from '../tutor/visualizerMagnitudes'
import { readTip } from './readTip'

// The third row needs quotes paired from left to right. If `" or "` counted as a pair, its inner
// spaces would be lost.
it.each([
  ['Say  "hola"\nnow', 'Say "hola" now'],
  ['Try " buenos días " , then don\'t stop !', 'Try "buenos días", then don\'t stop!'],
  ['Ask "¿qué tal?" or "¿cómo estás?" ( both work )', 'Ask "¿qué tal?" or "¿cómo estás?" (both work)'],
])('tidies the tip %j', (tip, line) => {
  expect(readTip({ tip })).toBe(line)
})

it('adds up the loudest values of four frequency ranges', () => {
  // As each value is 1, a sum shows how many values were added. With only 50 values, the second
  // range loses one and the last two get none.
  const spectrum = Array.from({ length: 170 }, () => 1)
  expect(computeVisualizerMagnitudes(spectrum, 170)).toEqual([2, 8, 7, 3])
  expect(computeVisualizerMagnitudes(spectrum.slice(0, 50), 170)).toEqual([2, 7, 0, 0])
  expect(computeVisualizerMagnitudes([], 170)).toEqual([])
})

it('calculates the same spectrum on phones as in browsers', () => {
  // 600 * 1024 / 44,100 is about 13.9 waves, not a whole number, so a little energy spreads to
  // other frequencies.
  const vowel = Array.from({ length: 1024 }, (_, index) => 0.1 * Math.sin((2 * Math.PI * 600 * index) / 44_100))
  const bars = computeVisualizerMagnitudes(spectrumOf(vowel, 44_100), 170)
  expect(bars[0]).toBeGreaterThan(150)
  expect(Math.max(...bars.slice(1))).toBeLessThan(10)
})

describe('the end of a hands-free turn', () => {
  /** Feeds the detector with pieces of [volume, duration in ms], and returns the times at which a turn ended. */
  function turnEnds(...pieces: [volume: number, milliseconds: number][]) {
    const hasFinished = createSilenceDetector()
    const ends: number[] = []
    let now = 0
    for (const [volume, duration] of pieces) {
      // `now` runs on from piece to piece. Durations must be multiples of 25, or `now` would
      // overshoot `end` and delay the next piece.
      for (const end = now + duration; now < end; now += 25) {
        if (hasFinished(volume, now)) ends.push(now)
      }
    }
    return ends
  }

  // In the sentence with a pause, speech stops at 500 + 2000 + 1000 + 1000 = 4500 and the turn
  // ends 1500 ms later. The pause of 1000 ms ends nothing.
  it.each([
    ['silence alone', [[0.01, 10_000]], []],
    [
      'a knock',
      [
        [0.01, 500],
        [0.9, 100],
        [0.01, 3000],
      ],
      [],
    ],
    [
      'a sentence with a pause for thought',
      [
        [0.01, 500],
        [0.4, 2000],
        [0.01, 1000],
        [0.4, 1000],
        [0.01, 4000],
      ],
      [6000],
    ],
    [
      'a sentence in a noisy room',
      [
        [0.1, 2000],
        [0.6, 2000],
        [0.1, 4000],
      ],
      [5500],
    ],
    [
      'a fan that runs, starts or stops',
      [
        [0.1, 10_000],
        [0.3, 10_000],
        [0.01, 10_000],
      ],
      [],
    ],
    [
      'a fan that starts after a sentence',
      [
        [0.01, 500],
        [0.4, 2000],
        [0.1, 10_000],
      ],
      [5000],
    ],
  ] as const)('%s', (_, pieces, ends) => {
    expect(turnEnds(...(pieces as unknown as [number, number][]))).toEqual(ends)
  })
})

import { headerMorphTarget } from './headerMorphTarget'

const calm = {
  paused: false,
  closing: false,
  coreAlone: false,
  promptShown: false,
  transcriptOpen: false,
  subtitlesOpen: false,
  held: false,
} as const

it.each([
  ['nothing holds it in the header', {}, 'body'],
  ['a prompt waits until the pills have gone', { promptShown: true }, 'body'],
  ['a prompt lifts the core without a bounce', { promptShown: true, coreAlone: true }, 'normal'],
  ['subtitles', { subtitlesOpen: true }, 'overshoot'],
  ['transcript over a tutor that is held there', { transcriptOpen: true, held: true }, 'overshoot'],
  ['paused: only being held counts', { paused: true, transcriptOpen: true, subtitlesOpen: true }, 'body'],
  ['paused and held', { paused: true, subtitlesOpen: true, held: true }, 'normal'],
  ['closing: nothing holds it', { closing: true, subtitlesOpen: true, held: true }, 'body'],
] as const)('%s', (_, causes, target) => {
  expect(headerMorphTarget({ ...calm, ...causes })).toBe(target)
})

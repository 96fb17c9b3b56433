import { headerMorphTarget } from './headerMorphTarget'

const calm = {
  paused: false,
  closing: false,
  coreAlone: false,
  promptShown: false,
  transcriptOpen: false,
  subtitlesOpen: false,
  forced: null,
} as const

it.each([
  ['nothing holds it in the header', {}, 'body'],
  ['a prompt waits until the pills have gone', { promptShown: true }, 'body'],
  ['a prompt lifts the core without a bounce', { promptShown: true, coreAlone: true }, 'normal'],
  ['subtitles', { subtitlesOpen: true }, 'overshoot'],
  ['transcript over a forced morph', { transcriptOpen: true, forced: 'normal' }, 'overshoot'],
  ['paused: only a forced morph counts', { paused: true, transcriptOpen: true, subtitlesOpen: true }, 'body'],
  ['paused and forced', { paused: true, subtitlesOpen: true, forced: 'normal' }, 'normal'],
  ['closing: nothing holds it', { closing: true, subtitlesOpen: true, forced: 'normal' }, 'body'],
] as const)('%s', (_, causes, target) => {
  expect(headerMorphTarget({ ...calm, ...causes })).toBe(target)
})

import { headerMorphTarget } from './headerMorphTarget'

const calm = {
  paused: false,
  closing: false,
  isOnlyCoreVisible: false,
  promptShown: false,
  transcriptOpen: false,
  subtitlesOpen: false,
  isHeldInHeader: false,
} as const

it.each([
  ['no reason to be in the header', {}, 'body'],
  ['a prompt while the pills are visible', { promptShown: true }, 'body'],
  ['a prompt while only the character is visible', { promptShown: true, isOnlyCoreVisible: true }, 'normal'],
  ['subtitles', { subtitlesOpen: true }, 'overshoot'],
  [
    'transcript while the screen keeps the character in the header',
    { transcriptOpen: true, isHeldInHeader: true },
    'overshoot',
  ],
  ['paused with transcript and subtitles', { paused: true, transcriptOpen: true, subtitlesOpen: true }, 'body'],
  [
    'paused while the screen keeps the character in the header',
    { paused: true, subtitlesOpen: true, isHeldInHeader: true },
    'normal',
  ],
  ['closing', { closing: true, subtitlesOpen: true, isHeldInHeader: true }, 'body'],
] as const)('%s', (_, causes, target) => {
  expect(headerMorphTarget({ ...calm, ...causes })).toBe(target)
})

/*
 * Checks where `headerMorphTarget` puts the character when several causes apply at once. The rows
 * with more than one cause fix the order of precedence.
 */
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

// Pausing cancels the bounce but not the hold: with subtitles open and `isHeldInHeader`, the
// target drops from 'overshoot' to 'normal'. Closing overrides both of these causes, so the last
// row ends in 'middle'.
it.each([
  ['no reason to be in the header', {}, 'middle'],
  ['a prompt while the pills are visible', { promptShown: true }, 'middle'],
  ['a prompt while only the character is visible', { promptShown: true, isOnlyCoreVisible: true }, 'normal'],
  ['subtitles', { subtitlesOpen: true }, 'overshoot'],
  [
    'transcript while the screen keeps the character in the header',
    { transcriptOpen: true, isHeldInHeader: true },
    'overshoot',
  ],
  ['paused with transcript and subtitles', { paused: true, transcriptOpen: true, subtitlesOpen: true }, 'middle'],
  [
    'paused while the screen keeps the character in the header',
    { paused: true, subtitlesOpen: true, isHeldInHeader: true },
    'normal',
  ],
  ['closing', { closing: true, subtitlesOpen: true, isHeldInHeader: true }, 'middle'],
] as const)('%s', (_, causes, target) => {
  expect(headerMorphTarget({ ...calm, ...causes })).toBe(target)
})

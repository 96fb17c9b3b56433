/*
 * Checks, one situation per row, which opacities `characterFaces` gives the character and the
 * pills. Each row changes a few fields of a calm state in which the tutor speaks.
 */
import { characterFaces } from './characterFaces'

const calm = {
  coreReady: true,
  closeFace: 'none',
  held: false,
  turn: { corePrewarm: false, coreVisible: false, pillsVisible: true },
  pose: 'free',
} as const

// The spread over `calm` is shallow, so a row that changes `turn` must supply all three of its
// flags. A core of 0.01 means drawn but not visible, as opposed to 0.
it.each([
  ['the tutor speaks: pills', {}, [0, 1]],
  ['the turn changes: the core is made ready', { turn: { ...calm.turn, corePrewarm: true } }, [0.01, 1]],
  ['both are there: the pills cover the core', { turn: { ...calm.turn, coreVisible: true } }, [0.01, 1]],
  ['the learner speaks: core', { turn: { corePrewarm: false, coreVisible: true, pillsVisible: false } }, [1, 0]],
  ['paused: core', { held: true }, [1, 0]],
  ['the core is still being loaded: pills', { held: true, coreReady: false }, [0.01, 1]],
  ['core wanted', { pose: 'core' }, [1, 0]],
  ['core wanted soon, also while paused', { held: true, pose: 'core-soon' }, [0.01, 1]],
  ['going home from the header', { closeFace: 'coreFromHeader', pose: 'core-soon' }, [1, 0]],
  ['going home as itself', { closeFace: 'core' }, [1, 0]],
  ['going home as the pills', { closeFace: 'pills', held: true }, [0, 1]],
] as const)('%s', (_, situation, [core, pills]) => {
  expect(characterFaces({ ...calm, ...situation })).toEqual({ core, pills })
})

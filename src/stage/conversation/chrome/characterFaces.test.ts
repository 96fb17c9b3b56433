import { characterFaces } from './characterFaces'

const calm = {
  closeFace: 'none',
  held: false,
  turn: { corePrewarm: false, coreVisible: false, pillsVisible: true },
  forceCore: false,
  forcePrewarm: false,
  forcePills: false,
} as const

it.each([
  ['the tutor speaks: pills', {}, [0, 1]],
  ['the turn changes: the core is made ready', { turn: { ...calm.turn, corePrewarm: true } }, [0.01, 1]],
  ['both are there: the pills cover the core', { turn: { ...calm.turn, coreVisible: true } }, [0.01, 1]],
  ['the learner speaks: core', { turn: { corePrewarm: false, coreVisible: true, pillsVisible: false } }, [1, 0]],
  ['paused: core', { held: true }, [1, 0]],
  ['pills wanted, also while paused', { held: true, forcePills: true }, [0, 1]],
  ['core wanted', { forceCore: true }, [1, 0]],
  ['core wanted soon', { forcePrewarm: true }, [0.01, 1]],
  ['core wanted, and no longer just soon', { forcePrewarm: true, forceCore: true }, [1, 0]],
  ['going home from the header', { closeFace: 'coreFromHeader', forcePills: true }, [1, 0]],
  ['going home as itself', { closeFace: 'core' }, [1, 0]],
  ['going home as the pills', { closeFace: 'pills', held: true }, [0, 1]],
] as const)('%s', (_, situation, [core, pills]) => {
  expect(characterFaces({ ...calm, ...situation })).toEqual({ core, pills })
})

/*
 * Checks the opacity pair that `tutorOpacities` returns for the character and the pills. The rows
 * cover the turns of a talk, pauses, requests by the screen, and the move to the home, which wins
 * over the pose and the pause.
 */
import { tutorOpacities } from './tutorOpacities'

/**
 * In this base state the character is loaded and only the pills show, so a row with no changes
 * expects [0, 1].
 */
const calm = {
  isCoreReady: true,
  closeFace: 'none',
  isPaused: false,
  turn: { corePrewarm: false, coreVisible: false, pillsVisible: true },
  pose: 'free',
} as const

// The value 0.01 stands for a character that is drawn behind the pills. An unloaded character gets
// it too: a pause alone gives [1, 0], but with `isCoreReady` false it becomes [0.01, 1].
it.each([
  ['shows the pills while the tutor speaks', {}, [0, 1]],
  ['loads the character when the turn changes', { turn: { ...calm.turn, corePrewarm: true } }, [0.01, 1]],
  ['shows the pills while both are visible', { turn: { ...calm.turn, coreVisible: true } }, [0.01, 1]],
  [
    'shows the character while the learner speaks',
    { turn: { corePrewarm: false, coreVisible: true, pillsVisible: false } },
    [1, 0],
  ],
  ['shows the character while paused', { isPaused: true }, [1, 0]],
  ['shows the pills until the character is loaded', { isPaused: true, isCoreReady: false }, [0.01, 1]],
  ['shows the character if the screen requests it', { pose: 'core' }, [1, 0]],
  ['loads the character behind the pills, even while paused', { isPaused: true, pose: 'core-soon' }, [0.01, 1]],
  [
    'shows the character while it moves from the header to the home',
    { closeFace: 'coreFromHeader', pose: 'core-soon' },
    [1, 0],
  ],
  ['shows the character while it moves to the home', { closeFace: 'core' }, [1, 0]],
  ['shows the pills while they move to the home', { closeFace: 'pills', isPaused: true }, [0, 1]],
] as const)('%s', (_, situation, [core, pills]) => {
  expect(tutorOpacities({ ...calm, ...situation })).toEqual({ core, pills })
})

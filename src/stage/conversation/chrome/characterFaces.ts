import type { TurnHandoff } from '../../tutor/useBrimoTurnHandoff'
import type { StagePose } from './ChromeProps'
import type { CloseFace } from './useCloseHandoff'

/**
 * An opacity that cannot be seen. The character is already drawn with it, so that no blank frame appears when it is
 * shown.
 */
const DRAWN_UNSEEN = 0.01

type Situation = {
  /** The character's animation is loaded. This takes time whenever the character is mounted again. */
  coreReady: boolean
  closeFace: CloseFace
  /** The tutor is paused, or about to continue after a pause. */
  held: boolean
  turn: Pick<TurnHandoff, 'corePrewarm' | 'coreVisible' | 'pillsVisible'>
  pose: StagePose
}

/** Returns the opacity of the animated character (`core`) and of the pills. */
export function characterFaces({ coreReady, ...situation }: Situation) {
  const faces = wantedFaces(situation)
  // Show the pills until the character is loaded. In the header there were no pills before, so show none there.
  const mustWait = faces.core === 1 && !coreReady && situation.pose !== 'header'
  return mustWait ? { core: DRAWN_UNSEEN, pills: 1 } : faces
}

function wantedFaces({ closeFace, held, turn, pose }: Omit<Situation, 'coreReady'>) {
  if (closeFace === 'pills') return { core: 0, pills: 1 }
  if (closeFace !== 'none') return { core: 1, pills: 0 }
  if (pose === 'core-soon') return { core: DRAWN_UNSEEN, pills: 1 }
  if (pose !== 'free' || held) return { core: 1, pills: 0 }
  const pills = turn.pillsVisible ? 1 : 0
  if (turn.coreVisible && !turn.pillsVisible) return { core: 1, pills }
  return { core: turn.corePrewarm || turn.coreVisible ? DRAWN_UNSEEN : 0, pills }
}

import type { TurnHandoff } from '../../tutor/useBrimoTurnHandoff'
import type { StagePose } from './ChromeProps'
import type { CloseFace } from './useCloseHandoff'

/** A face that is about to be seen is drawn already, so that it takes over without a blank frame. */
const DRAWN_UNSEEN = 0.01

type Situation = {
  /** The core is loaded each time that it is needed. */
  coreReady: boolean
  closeFace: CloseFace
  /** Paused, or waiting to speak again after a pause. */
  held: boolean
  turn: Pick<TurnHandoff, 'corePrewarm' | 'coreVisible' | 'pillsVisible'>
  pose: StagePose
}

/** How much is seen of the character's two faces: the animated core and the voice pills. */
export function characterFaces({ coreReady, ...situation }: Situation) {
  const faces = wantedFaces(situation)
  // The pills stay for as long as there is nothing to take over from them. In the header none have stood before.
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

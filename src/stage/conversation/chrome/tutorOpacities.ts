import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import type { TurnHandoff } from '../../tutor/useBrimoTurnHandoff'
import type { StagePose } from './ChromeProps'
import type { CloseFace } from './useCloseHandoff'

type Situation = {
  /** The character's animation is loaded. This takes time whenever the character is mounted again. */
  isCoreReady: boolean
  closeFace: CloseFace
  /** The tutor is paused, or about to continue after a pause. */
  isPaused: boolean
  turn: Pick<TurnHandoff, 'corePrewarm' | 'coreVisible' | 'pillsVisible'>
  pose: StagePose
}

/** Returns the opacity of the animated character (`core`) and of the pills. */
export function tutorOpacities({ isCoreReady, ...situation }: Situation) {
  const faces = opacitiesWhenLoaded(situation)
  // Show the pills until the character is loaded. In the header there were no pills before, so show none there.
  const mustWait = faces.core === 1 && !isCoreReady && situation.pose !== 'header'
  return mustWait ? { core: PRELOADING_OPACITY, pills: 1 } : faces
}

function opacitiesWhenLoaded({ closeFace, isPaused, turn, pose }: Omit<Situation, 'isCoreReady'>) {
  if (closeFace === 'pills') return { core: 0, pills: 1 }
  if (closeFace !== 'none') return { core: 1, pills: 0 }
  if (pose === 'core-soon') return { core: PRELOADING_OPACITY, pills: 1 }
  if (pose !== 'free' || isPaused) return { core: 1, pills: 0 }
  const pills = turn.pillsVisible ? 1 : 0
  if (turn.coreVisible && !turn.pillsVisible) return { core: 1, pills }
  return { core: turn.corePrewarm || turn.coreVisible ? PRELOADING_OPACITY : 0, pills }
}

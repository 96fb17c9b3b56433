import { clamp01, lerp } from '@/design/progress'
import { BRIMO_PILL_WIDTH } from './pillConstants'

/** The loudness of the tutor's voice at which a pill stands at its peak. */
const LIVEKIT_MAX_MAGNITUDE = 220
/** How much a pill grows with a full breath, as a part of its height at rest. */
const IDLE_BREATH_GAIN = 0.08

/** The outer pills move together, and so do the inner ones: each hears its partner too. */
const MOTION = [
  { partner: 3, breathShare: 0.5, activeBase: 64, activePeak: 193.2 },
  { partner: 2, breathShare: 1, activeBase: 96, activePeak: 322.4 },
  { partner: 1, breathShare: 1, activeBase: 96, activePeak: 322.4 },
  { partner: 0, breathShare: 0.5, activeBase: 64, activePeak: 193.2 },
] as const

export type PillIndex = 0 | 1 | 2 | 3
/** What moves a pill: someone's wish, its own breath, or the tutor's voice. */
type PillRule = 'morph' | 'idle' | 'active'

export function pillPartner(index: PillIndex): PillIndex {
  return MOTION[index].partner
}

/** The height a pill heads for and why, in artboard units. `morphHeight` below 0 means: no wish. */
export function pillGoal(index: PillIndex, restHeight: number, morphHeight: number, active: boolean, voice: number) {
  'worklet'
  const { activeBase, activePeak } = MOTION[index]
  if (morphHeight >= 0) return { rule: 'morph' as PillRule, height: Math.max(BRIMO_PILL_WIDTH, morphHeight) }
  if (!active) return { rule: 'idle' as PillRule, height: restHeight }
  const level = clamp01(voice / LIVEKIT_MAX_MAGNITUDE)
  return { rule: 'active' as PillRule, height: lerp(activeBase, activePeak, level) }
}

/** How much higher a pill stands for its breath (0 to 1). */
export function breathHeight(index: PillIndex, restHeight: number, breath: number) {
  'worklet'
  return restHeight * breath * MOTION[index].breathShare * IDLE_BREATH_GAIN
}

import { clamp01, lerp } from '@/design/motion/progress'
import { BRIMO_PILL_WIDTH } from './pillConstants'

/** Volume of the tutor's voice at which a pill has its greatest height. */
const LIVEKIT_MAX_MAGNITUDE = 220
/** How much a pill grows while it breathes, as a fraction of its normal height. */
const IDLE_BREATH_GAIN = 0.08

/**
 * The two outer pills move together, and so do the two inner ones. Each uses the average volume of itself and its
 * partner.
 */
const MOTION = [
  { partner: 3, breathShare: 0.5, activeBase: 64, activePeak: 193.2 },
  { partner: 2, breathShare: 1, activeBase: 96, activePeak: 322.4 },
  { partner: 1, breathShare: 1, activeBase: 96, activePeak: 322.4 },
  { partner: 0, breathShare: 0.5, activeBase: 64, activePeak: 193.2 },
] as const

export type PillIndex = 0 | 1 | 2 | 3
/** What determines the height of a pill: a requested height, the volume of the tutor's voice, or breathing. */
type PillMode = 'requested' | 'voice' | 'breathing'

export function pillPartner(index: PillIndex): PillIndex {
  return MOTION[index].partner
}

type PillState = {
  index: PillIndex
  restHeight: number
  /** Requested height. It has priority over the voice. */
  morphHeight: number | undefined
  /** If false, the pill breathes. */
  followsVoice: boolean
  volume: number
}

/** Returns the height to which a pill must move, in artboard units, and what determines it. */
export function pillGoal({ index, restHeight, morphHeight, followsVoice, volume }: PillState) {
  'worklet'
  const { activeBase, activePeak } = MOTION[index]
  if (morphHeight !== undefined) {
    return { mode: 'requested' as PillMode, height: Math.max(BRIMO_PILL_WIDTH, morphHeight) }
  }
  if (!followsVoice) return { mode: 'breathing' as PillMode, height: restHeight }
  const volumeProgress = clamp01(volume / LIVEKIT_MAX_MAGNITUDE)
  return { mode: 'voice' as PillMode, height: lerp(activeBase, activePeak, volumeProgress) }
}

/** Returns how much a pill grows while it breathes, in artboard units. `breath` is from 0 to 1. */
export function breathHeight(index: PillIndex, restHeight: number, breath: number) {
  'worklet'
  return restHeight * breath * MOTION[index].breathShare * IDLE_BREATH_GAIN
}

export type MorphTarget = 'middle' | 'overshoot' | 'normal'

type Causes = {
  paused: boolean
  /** The character is moving to the home. */
  closing: boolean
  /** The character is visible, and the pills are not. */
  isOnlyCoreVisible: boolean
  promptShown: boolean
  transcriptOpen: boolean
  subtitlesOpen: boolean
  /** The screen keeps the character in the header. */
  isHeldInHeader: boolean
}

/**
 * Returns where the character must be: in the middle of the stage ("middle"), or in the header, which it reaches with a
 * bounce ("overshoot") or without ("normal").
 */
export function headerMorphTarget(causes: Causes): MorphTarget {
  const { paused, closing, isHeldInHeader } = causes
  if (causes.transcriptOpen && !paused) return 'overshoot'
  if (causes.subtitlesOpen && !paused && !closing) return 'overshoot'
  if (isHeldInHeader && !closing) return 'normal'
  if (causes.promptShown && causes.isOnlyCoreVisible && !paused && !closing) return 'normal'
  return 'middle'
}

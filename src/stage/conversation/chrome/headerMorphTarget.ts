export type MorphTarget = 'body' | 'overshoot' | 'normal'

type Causes = {
  paused: boolean
  /** The character already goes home from the header. */
  closing: boolean
  /** The hand-off shows the core alone. */
  coreAlone: boolean
  promptShown: boolean
  transcriptOpen: boolean
  subtitlesOpen: boolean
  /** The owner holds it there. */
  held: boolean
}

/** Where the character belongs now: in the body, or in the header, reached with a bounce or without one. */
export function headerMorphTarget(causes: Causes): MorphTarget {
  const { paused, closing, held } = causes
  if (causes.transcriptOpen && !paused) return 'overshoot'
  if (causes.subtitlesOpen && !paused && !closing) return 'overshoot'
  if (held && !closing) return 'normal'
  if (causes.promptShown && causes.coreAlone && !paused && !closing) return 'normal'
  return 'body'
}

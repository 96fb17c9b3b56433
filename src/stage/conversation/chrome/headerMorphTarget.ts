export type HeaderMorphType = 'overshoot' | 'normal'

export type MorphTarget = 'body' | HeaderMorphType

type Causes = {
  paused: boolean
  /** The character already goes home from the header. */
  closing: boolean
  /** The hand-off shows the core alone. */
  coreAlone: boolean
  promptShown: boolean
  transcriptOpen: boolean
  subtitlesOpen: boolean
  forced: HeaderMorphType | null
}

/** Where the character belongs now: in the body, or in the header, reached with a bounce or without one. */
export function headerMorphTarget(causes: Causes): MorphTarget {
  const { paused, closing, forced } = causes
  if (causes.transcriptOpen && !paused) return 'overshoot'
  if (causes.subtitlesOpen && !paused && !closing) return 'overshoot'
  if (forced && !closing) return forced
  if (causes.promptShown && causes.coreAlone && !paused && !closing) return 'normal'
  return 'body'
}

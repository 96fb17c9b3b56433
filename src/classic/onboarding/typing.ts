export type Typing = {
  phase: 'waiting' | 'typing' | 'erasing'
  /** Position of the current text in `sequence`. */
  index: number
  /** Number of visible characters. */
  length: number
}

export const START: Typing = { phase: 'waiting', index: 0, length: 0 }

type TypingOptions = {
  sequence: string[]
  loop: boolean
  /** Time before the first text. */
  delayMs: number
  letterMs: number
  /** Time for which a complete text stays visible. */
  pauseMs: number
}

/** Returns the visible part of the current text. */
export const shownText = ({ index, length }: Typing, sequence: string[]) => (sequence[index] ?? '').slice(0, length)

/**
 * Returns the next state, and the milliseconds to wait before it. Without `loop`, `next` is undefined after the last
 * text has been deleted.
 */
export function nextTick(typing: Typing, options: TypingOptions): { wait: number; next?: Typing } {
  const { sequence, loop, delayMs, letterMs, pauseMs } = options
  const { phase, index, length } = typing
  if (phase === 'waiting') return { wait: delayMs + letterMs, next: { ...typing, phase: 'typing' } }
  if (phase === 'typing') {
    const isComplete = length >= (sequence[index] ?? '').length
    if (isComplete) return { wait: pauseMs, next: { ...typing, phase: 'erasing' } }
    return { wait: letterMs, next: { ...typing, length: length + 1 } }
  }
  if (length > 0) return { wait: letterMs, next: { ...typing, length: length - 1 } }
  const isLast = index + 1 >= sequence.length
  if (isLast && !loop) return { wait: 0 }
  return { wait: letterMs, next: { phase: 'typing', index: isLast ? 0 : index + 1, length: 0 } }
}

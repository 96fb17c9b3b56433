export const START = { index: 0, count: 0, shown: '', erasing: false, started: false }
export type Typing = typeof START

type TypingOptions = { sequence: string[]; speed: number; pause: number; loop: boolean; delay: number }

/**
 * Returns the next state, and the milliseconds to wait before it. Without `loop`, `next` is undefined after the last
 * text has been deleted.
 */
export function nextTick(typing: Typing, { sequence, speed, pause, loop, delay }: TypingOptions) {
  const { index, count, erasing, started } = typing
  const text = sequence[index] ?? ''
  if (!started) return { wait: delay, next: { ...typing, started: true } }
  if (!erasing && count <= text.length) {
    return { wait: speed, next: { ...typing, shown: text.slice(0, count), count: count + 1 } }
  }
  if (!erasing) return { wait: pause, next: { ...typing, erasing: true, count: text.length - 1 } }
  if (count >= 0) return { wait: speed, next: { ...typing, shown: text.slice(0, count), count: count - 1 } }
  if (index + 1 >= sequence.length && !loop) return { wait: 0 }
  return { wait: 0, next: { ...typing, index: (index + 1) % Math.max(1, sequence.length), count: 0, erasing: false } }
}

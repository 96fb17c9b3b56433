import type { Drawing } from './drawing.ts'

/** How a value travels towards a key frame. */
export type Ease = 'hold' | 'linear' | 'smooth' | 'in' | 'out' | 'overshoot' | 'anticipate'

export const curves: Record<Exclude<Ease, 'hold' | 'linear'>, readonly [number, number, number, number]> = {
  smooth: [0.45, 0, 0.55, 1],
  in: [0.55, 0, 0.85, 0.4],
  out: [0.16, 0.9, 0.35, 1],
  overshoot: [0.3, 1.5, 0.5, 1],
  anticipate: [0.5, 0, 0.7, -0.5],
}

/** A moment in seconds, the value there and the way to it. */
export type Key = readonly [seconds: number, value: number | string, ease?: Ease]

/**
 * Key frames as a line of text: `keys\`0 10, 0.5 20 out, 1 10\`` is 10 at the start, 20 after half a
 * second (arriving slowly), and 10 again after a second.
 */
export function keys(texts: TemplateStringsArray, ...values: (number | string)[]): Key[] {
  const line = String.raw({ raw: texts }, ...values)
  return line.split(',').map((key) => {
    const [seconds, value, ease] = key.trim().split(' ')
    return [Number(seconds), value!.startsWith('#') ? value! : Number(value), ease as Ease | undefined]
  })
}

/** Values by "part.property": one that holds, or one that changes over time. */
export type Track = number | string | Key[]
export type Tracks = Record<string, Track>

export type Motion = {
  seconds: number
  repeat: 'once' | 'loop'
  tracks: Tracks
}

export const once = (seconds: number, tracks: Tracks): Motion => ({ seconds, repeat: 'once', tracks })
export const loop = (seconds: number, tracks: Tracks): Motion => ({ seconds, repeat: 'loop', tracks })
/** A pose that holds still. */
export const still = (tracks: Tracks): Motion => once(1 / 60, tracks)

/** There and back again, softly, `times` over the whole motion. */
export function sway(seconds: number, from: number, to: number, times = 1, offset = 0): Key[] {
  const keys: Key[] = []
  const step = seconds / times / 2
  for (let index = 0; index <= times * 2; index++) keys.push([index * step, (index + offset) % 2 ? to : from, 'smooth'])
  return keys
}

/** From one pose into another; poses that belong together name the same parts. */
export function travel(from: Tracks, to: Tracks, seconds: number, ease: Ease = 'smooth', delay = 0): Tracks {
  const tracks: Tracks = {}
  for (const part of new Set([...Object.keys(from), ...Object.keys(to)])) {
    const [before, after] = [from[part] ?? to[part], to[part] ?? from[part]]
    if (before === after || Array.isArray(before) || Array.isArray(after)) tracks[part] = after!
    else {
      const keys: Key[] = [
        [0, before as number],
        [delay + seconds, after as number, ease],
      ]
      if (delay) keys.splice(1, 0, [delay, before as number])
      tracks[part] = keys
    }
  }
  return tracks
}

export type Transition = {
  /** A state's name, 'start' for the beginning, or 'any' for whichever plays. */
  from: string
  to: string
  /** All of these inputs must have these values. */
  when?: Record<string, boolean>
  /** Fired by the app. */
  trigger?: string
  /** Only once the state's motion has run to its end. */
  atEnd?: boolean
  /** Length of the blend from one motion into the other. */
  blend?: number
}

export type Layer = {
  name: string
  states: Record<string, Motion>
  transitions: Transition[]
  /** Reports sent to the app when a state is entered. */
  reports?: Record<string, string>
}

export type Scene = {
  artboard: { name: string; width: number; height: number }
  drawing: Drawing[]
  /** What the app sets and fires. */
  booleans?: string[]
  triggers?: string[]
  layers: Layer[]
}

import type { Drawing } from './drawing.ts'

/** Easing from the previous key frame to this one. */
export type Ease = 'hold' | 'linear' | 'smooth' | 'in' | 'out' | 'overshoot' | 'anticipate'

export const curves: Record<Exclude<Ease, 'hold' | 'linear'>, readonly [number, number, number, number]> = {
  smooth: [0.45, 0, 0.55, 1],
  in: [0.55, 0, 0.85, 0.4],
  out: [0.16, 0.9, 0.35, 1],
  overshoot: [0.3, 1.5, 0.5, 1],
  anticipate: [0.5, 0, 0.7, -0.5],
}

/** Time in seconds, value at that time, and easing towards it. */
export type Key = readonly [seconds: number, value: number | string, ease?: Ease]

/**
 * Parses key frames. `keys\`0 10, 0.5 20 out, 1 10\`` goes from 10 to 20 in half a second, and back in another half.
 */
export function keys(texts: TemplateStringsArray, ...values: (number | string)[]): Key[] {
  const line = String.raw({ raw: texts }, ...values)
  return line.split(',').map((key) => {
    const [seconds, value, ease] = key.trim().split(' ')
    return [Number(seconds), value!.startsWith('#') ? value! : Number(value), ease as Ease | undefined]
  })
}

/** A constant value, or key frames. */
export type Track = number | string | Key[]
/** Tracks by the name of their property, such as "handLeft.x". */
export type Tracks = Record<string, Track>

export type Motion = {
  seconds: number
  repeat: 'once' | 'loop'
  tracks: Tracks
}

export const once = (seconds: number, tracks: Tracks): Motion => ({ seconds, repeat: 'once', tracks })
export const loop = (seconds: number, tracks: Tracks): Motion => ({ seconds, repeat: 'loop', tracks })
/** Holds a pose without movement. */
export const still = (tracks: Tracks): Motion => once(1 / 60, tracks)

/** Moves from one value to another and back, `times` times in `seconds`. */
export function sway(seconds: number, from: number, to: number, times = 1): Key[] {
  const keys: Key[] = []
  const step = seconds / times / 2
  for (let index = 0; index <= times * 2; index++) keys.push([index * step, index % 2 ? to : from, 'smooth'])
  return keys
}

/** Moves from one pose to another within `seconds`. */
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
  /** Name of a state, 'start' for the beginning, or 'any' for all states. */
  from: string
  to: string
  /** Required values of the scene's booleans. */
  when?: Record<string, boolean>
  /** Name of the trigger that the app must fire. */
  trigger?: string
  /** Waits until the motion of the first state has ended. */
  atEnd?: boolean
  /** Duration of the crossfade between both motions, in seconds. */
  blend?: number
}

export type Layer = {
  name: string
  states: Record<string, Motion>
  transitions: Transition[]
  /** Triggers that inform the app when a state begins, by name of the state. */
  reports?: Record<string, string>
}

export type Scene = {
  artboard: { name: string; width: number; height: number }
  drawing: Drawing[]
  /** Names of the properties that the app can set, and of the triggers that it can fire. */
  booleans?: string[]
  triggers?: string[]
  layers: Layer[]
}

/*
 * Turns one motion into the flat list of file objects for an animation. The animation comes first,
 * then each keyed object, followed by its properties, each with its keys. Keys carry no reference
 * to their property, so only this order ties them together.
 */
import type { Artboard, Target } from './artboard.ts'
import { argb, type FileObject, properties, radians } from './format.ts'
import type { Key, Motion, Track } from './motion.ts'

const framesPerSecond = 60

/**
 * Returns the animation of one state. Properties that only other states of the layer change get their initial values.
 */
export function animationObjects(
  artboard: Artboard,
  name: string,
  motion: Motion,
  animatedProperties: Set<string>,
): FileObject[] {
  const duration = Math.max(1, Math.round(motion.seconds * framesPerSecond))
  const values = { animationName: name, fps: framesPerSecond, duration, loop: motion.repeat === 'loop' ? 1 : 0 }
  // Groups by object id, not by name: `handLeft.x` belongs to the shape, but `handLeft.width` to
  // its rectangle.
  const byObject = new Map<number, FileObject[]>()
  for (const property of animatedProperties) {
    const target = artboard.findTarget(property)
    const objects = byObject.get(target.object) ?? []
    objects.push({ kind: 'keyedProperty', values: { keyedProperty: properties[target.property][0] } })
    objects.push(...keyObjects(artboard, target, motion.tracks[property] ?? target.initial))
    byObject.set(target.object, objects)
  }
  return [
    { kind: 'animation', values },
    ...[...byObject].flatMap(([keyedObject, keys]) => [
      { kind: 'keyedObject' as const, values: { keyedObject } },
      ...keys,
    ]),
  ]
}

function keyObjects(artboard: Artboard, target: Target, track: Track): FileObject[] {
  const keys: Key[] = Array.isArray(track) ? track : [[0, track]]
  return keys.map(([seconds, value], index) => {
    // A key names the ease that leads to it, but the file keeps it on the key where the movement
    // starts. With [[0, 0], [1, 5, 'out']], the key at 0 gets 'out', and the last key falls back
    // to 'smooth'.
    const next = keys[index + 1]?.[2] ?? 'smooth'
    const interpolation = next === 'hold' ? 0 : next === 'linear' ? 1 : 2
    const timing = {
      frame: Math.round(seconds * framesPerSecond),
      interpolation,
      ...(interpolation === 2 ? { interpolator: artboard.ease(next) } : {}),
    }
    if (typeof value === 'string') return { kind: 'keyColor', values: { ...timing, colorValue: argb(value) } }
    return {
      kind: 'keyNumber',
      values: { ...timing, numberValue: target.property === 'rotation' ? value * radians : value },
    }
  })
}

/*
 * Flattens a drawing tree into the list of objects for the file and records where each animatable
 * property ended up. The constructor does all the writing: first the artboard, then the drawings,
 * each parent ahead of its children, and finally the easing curves. Along the way it fills two
 * maps, one from property names to targets and one from eases to ids, which the public methods
 * merely read.
 */
import type { Drawing, Gradient, Outline, Paint, Shape, Vertex } from './drawing.ts'
import { argb, type FileObject, type Property, radians } from './format.ts'
import { curves, type Ease } from './motion.ts'

/** A property that animations can change, with the id of its object and its initial value. */
export type Target = {
  object: number
  property: Property
  /**
   * Rotations are in degrees here, as in motions, although the object itself stores radians.
   */
  initial: number | string
}

/** Builds the objects of an artboard. The id of an object is its index in `objects`. */
export class Artboard {
  readonly objects: FileObject[] = []
  private targets = new Map<string, Target>()
  private eases = new Map<Ease, number>()

  constructor({ name, width, height }: { name: string; width: number; height: number }, drawing: Drawing[]) {
    const size = { artboardWidth: width, artboardHeight: height }
    // Must be added first, because the top-level drawings refer to their parent by id 0.
    this.add('artboard', { name, ...size, defaultStateMachine: 0, artboardViewModel: 0 })
    this.writeDrawings(drawing, 0)
    for (const easeId of Object.keys(curves) as (keyof typeof curves)[]) this.writeEase(easeId)
  }

  /** Finds a property by the name that motions use, such as "handLeft.x". */
  findTarget(part: string): Target {
    const target = this.targets.get(part)
    if (!target) throw new Error(`Nothing in the drawing is called "${part}"`)
    return target
  }

  /**
   * Expects an ease that has a curve. `keyObjects` handles 'hold' and 'linear' itself and does not
   * ask for them.
   */
  ease(ease: Ease): number {
    return this.eases.get(ease)!
  }

  /**
   * Returns the id of the new object: push gives the new length, and one less is the index.
   */
  private add(kind: FileObject['kind'], values: FileObject['values']) {
    return this.objects.push({ kind, values }) - 1
  }

  /** Writes siblings in reverse order, because the first object in the file is drawn on top. */
  private writeDrawings(drawings: Drawing[], parent: number) {
    for (const drawing of drawings.toReversed()) {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, opacity = 1 } = drawing
      const placement = { x, y, rotation: rotation * radians, scaleX, scaleY, opacity }
      const kind = 'children' in drawing ? 'node' : 'shape'
      const id = this.add(kind, { name: drawing.name, parent, ...placement })
      this.addTargets(drawing.name, id, placement)
      if ('children' in drawing) this.writeDrawings(drawing.children, id)
      else this.writeShape(drawing, id)
    }
  }

  /**
   * Outline and paint register their properties under the shape's own name. So `handLeft.x`,
   * `handLeft.width` and `handLeft.color` look alike to a motion but lead to three different
   * objects.
   */
  private writeShape(shape: Shape, parent: number) {
    this.writeOutline(shape.name, shape.outline, parent)
    this.writePaint(shape.name, shape, parent)
  }

  private writeOutline(name: string, outline: Outline, parent: number) {
    if (outline.form === 'path') {
      const id = this.add('pointsPath', { parent, closed: outline.closed ? 1 : 0 })
      // Points count from 0 in the order of the outline, so `outer.3.vertexX` moves the fourth
      // point of `outer`. Inserting a point shifts the names of those after it.
      for (const [index, vertex] of outline.points.entries()) this.writeVertex(`${name}.${index}`, vertex, id)
      return
    }
    const { width, height } = outline
    const size = { width, height }
    if (outline.form === 'ellipse') {
      this.addTargets(name, this.add('ellipse', { parent, ...size }), size)
    } else {
      const values = { ...size, ...outline.corners }
      this.addTargets(name, this.add('rectangle', { parent, cornersLinked: 0, ...values }), values)
    }
  }

  private writeVertex(name: string, vertex: Vertex, parent: number) {
    // A plain corner is an array and has no `before`, so it gets no handle properties to animate.
    if (!('before' in vertex)) {
      const values = { vertexX: vertex[0], vertexY: vertex[1] }
      this.addTargets(name, this.add('straightVertex', { parent, ...values }), values)
      return
    }
    // Handles are stored as angle and length: `before` [0, -46] becomes a rotation of -π/2 and a
    // distance of 46. Tracks that change only the distances, as in `halfTracks`, keep the
    // directions of the drawing.
    const { at, before, after } = vertex
    const values = {
      vertexX: at[0],
      vertexY: at[1],
      inRotation: Math.atan2(before[1], before[0]),
      inDistance: Math.hypot(...before),
      outRotation: Math.atan2(after[1], after[0]),
      outDistance: Math.hypot(...after),
    }
    this.addTargets(name, this.add('cubicVertex', { parent, ...values }), values)
  }

  private writePaint(name: string, { fill, stroke }: Paint, parent: number) {
    if (fill) {
      const id = this.add('fill', { parent })
      if (typeof fill === 'string') this.writeColor(name, 'color', fill, id)
      else this.writeGradient(name, fill, id)
    }
    if (stroke) {
      const id = this.add('stroke', { parent, thickness: stroke.width, cap: 1, join: 1 })
      this.addTargets(name, id, { thickness: stroke.width })
      // A stroke is called `color` only if there is no fill, which would otherwise claim that
      // name.
      this.writeColor(name, fill ? 'strokeColor' : 'color', stroke.color, id)
      // Giving `from` 0 and `to` 1 trims nothing, but it creates the object that `band.trimStart`
      // and `band.trimEnd` need in order to be animated.
      if (stroke.from !== undefined || stroke.to !== undefined) {
        const trim = { trimStart: stroke.from ?? 0, trimEnd: stroke.to ?? 1, trimOffset: 0 }
        this.addTargets(name, this.add('trimPath', { parent: id, trimMode: 1, ...trim }), trim)
      }
    }
  }

  private writeColor(name: string, property: string, color: string, parent: number) {
    const id = this.add('solidColor', { parent, color: argb(color) })
    // Keeps the colour as text, since `keyObjects` tells colours from numbers by their type and
    // converts them itself.
    this.targets.set(`${name}.${property}`, { object: id, property: 'color', initial: color })
  }

  private writeGradient(name: string, { form, from, to, colors }: Gradient, parent: number) {
    const ends = { gradientStartX: from[0], gradientStartY: from[1], gradientEndX: to[0], gradientEndY: to[1] }
    const id = this.add(`${form}Gradient`, { parent, ...ends })
    this.addTargets(name, id, ends)
    colors.forEach((color, index) => {
      // Spreads the stops evenly: three colours land at 0, 0.5 and 1. It takes at least two, as a
      // single one would mean 0 / 0.
      this.add('gradientStop', { parent: id, stopColor: argb(color), stopPosition: index / (colors.length - 1) })
    })
  }

  private addTargets(name: string, object: number, values: Partial<Record<Property, number>>) {
    for (const [property, initial] of Object.entries(values) as [Property, number][]) {
      const target = `${name}.${property}`
      // Objects of one shape may share its name as long as their properties differ. A repeated
      // pair would replace the earlier target, and motions would move the wrong part.
      if (this.targets.has(target)) throw new Error(`Two parts of the drawing are called "${name}"`)
      this.targets.set(target, {
        object,
        property,
        initial: property === 'rotation' ? initial / radians : initial,
      })
    }
  }

  private writeEase(ease: keyof typeof curves) {
    const [easeX1, easeY1, easeX2, easeY2] = curves[ease]
    this.eases.set(ease, this.add('cubicEase', { easeX1, easeY1, easeX2, easeY2 }))
  }
}

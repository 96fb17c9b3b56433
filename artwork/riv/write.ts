import type { Drawing, Gradient, Outline, Paint, Shape, Vertex } from './drawing.ts'
import { encodeFile, type FileObject, type Property, properties as propertyNumbers, type Value } from './format.ts'
import { curves, type Ease, type Key, type Layer, type Motion, type Scene, type Track } from './motion.ts'

const framesPerSecond = 60
const radians = Math.PI / 180

/** A part's property as the file addresses it, with the value it has in the drawing. */
interface Target {
  object: number
  property: Property
  initial: number | string
}

export function writeScene(scene: Scene): Uint8Array {
  return new SceneWriter(scene).write()
}

class SceneWriter {
  private objects: FileObject[] = []
  private artboardAt = 0
  private targets = new Map<string, Target>()
  private eases = new Map<Ease, number>()
  private animations: FileObject[][] = []
  private inputs: { name: string; kind: 'boolean' | 'trigger' }[]
  private scene: Scene

  constructor(scene: Scene) {
    this.scene = scene
    const reports = scene.layers.flatMap((layer) => Object.values(layer.reports ?? {}))
    this.inputs = [
      ...(scene.booleans ?? []).map((name) => ({ name, kind: 'boolean' as const })),
      ...new Set([...(scene.triggers ?? []), ...reports]).values().map((name) => ({ name, kind: 'trigger' as const })),
    ]
  }

  write() {
    this.add('backboard', {})
    this.writeViewModel()
    this.artboardAt = this.objects.length
    const { name, width, height } = this.scene.artboard
    this.add('artboard', {
      name,
      artboardWidth: width,
      artboardHeight: height,
      defaultStateMachine: 0,
      artboardViewModel: 0,
    })
    this.writeDrawings(this.scene.drawing, 0)
    for (const ease of Object.keys(curves) as (keyof typeof curves)[]) this.writeEase(ease)
    const layers = this.scene.layers.map((layer) => this.layerObjects(layer))
    this.objects.push(...this.animations.flat())
    this.add('stateMachine', { animationName: 'State Machine 1' })
    this.objects.push(...layers.flat())
    return encodeFile(this.objects)
  }

  private add(kind: FileObject['kind'], values: FileObject['values']) {
    this.objects.push({ kind, values })
    return this.objects.length - 1 - this.artboardAt
  }

  private writeViewModel() {
    this.add('viewModel', { propertyName: 'App' })
    for (const { name, kind } of this.inputs) this.add(`${kind}Property`, { propertyName: name })
    this.add('viewModelInstance', { name: 'Default', viewModel: 0 })
    this.inputs.forEach(({ kind }, index) => {
      this.add(`${kind}Value`, { propertyIndex: index, [`${kind}Value`]: 0 })
    })
  }

  /** What is written first lies on top. */
  private writeDrawings(drawings: Drawing[], parent: number) {
    for (const drawing of drawings.toReversed()) {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, opacity = 1 } = drawing
      const placement = { x, y, rotation: rotation * radians, scaleX, scaleY, opacity }
      const kind = 'children' in drawing ? 'node' : 'shape'
      const id = this.add(kind, { name: drawing.name, parent, ...placement })
      this.remember(drawing.name, id, placement)
      if ('children' in drawing) this.writeDrawings(drawing.children, id)
      else this.writeShape(drawing, id)
    }
  }

  private writeShape(shape: Shape, parent: number) {
    this.writeOutline(shape.name, shape.outline, parent)
    this.writePaint(shape.name, shape, parent)
  }

  private writeOutline(name: string, outline: Outline, parent: number) {
    if (outline.form === 'path') {
      const id = this.add('pointsPath', { parent, closed: outline.closed ? 1 : 0 })
      for (const [index, vertex] of outline.points.entries()) this.writeVertex(`${name}.${index}`, vertex, id)
      return
    }
    const { width, height } = outline
    const size = { width, height }
    if (outline.form === 'ellipse') {
      this.remember(name, this.add('ellipse', { parent, ...size }), size)
    } else {
      const values = { ...size, ...outline.corners }
      this.remember(name, this.add('rectangle', { parent, cornersLinked: 0, ...values }), values)
    }
  }

  private writeVertex(name: string, vertex: Vertex, parent: number) {
    if (!('before' in vertex)) {
      const values = { vertexX: vertex[0], vertexY: vertex[1] }
      this.remember(name, this.add('straightVertex', { parent, ...values }), values)
      return
    }
    const { at, before, after } = vertex
    const values = {
      vertexX: at[0],
      vertexY: at[1],
      inRotation: Math.atan2(before[1], before[0]),
      inDistance: Math.hypot(...before),
      outRotation: Math.atan2(after[1], after[0]),
      outDistance: Math.hypot(...after),
    }
    this.remember(name, this.add('cubicVertex', { parent, ...values }), values)
  }

  private writePaint(name: string, { fill, stroke }: Paint, parent: number) {
    if (fill) {
      const id = this.add('fill', { parent })
      if (typeof fill === 'string') this.writeColor(name, 'color', fill, id)
      else this.writeGradient(name, fill, id)
    }
    if (stroke) {
      const id = this.add('stroke', { parent, thickness: stroke.width, cap: 1, join: 1 })
      this.remember(name, id, { thickness: stroke.width })
      this.writeColor(name, fill ? 'strokeColor' : 'color', stroke.color, id)
      if (stroke.from !== undefined || stroke.to !== undefined) {
        const trim = { trimStart: stroke.from ?? 0, trimEnd: stroke.to ?? 1, trimOffset: 0 }
        this.remember(name, this.add('trimPath', { parent: id, trimMode: 1, ...trim }), trim)
      }
    }
  }

  private writeColor(name: string, property: string, color: string, parent: number) {
    const id = this.add('solidColor', { parent, color: argb(color) })
    this.targets.set(`${name}.${property}`, { object: id, property: 'color', initial: color })
  }

  private writeGradient(name: string, { form, from, to, colors }: Gradient, parent: number) {
    const ends = { gradientStartX: from[0], gradientStartY: from[1], gradientEndX: to[0], gradientEndY: to[1] }
    const id = this.add(`${form}Gradient`, { parent, ...ends })
    this.remember(name, id, ends)
    colors.forEach((color, index) => {
      this.add('gradientStop', { parent: id, stopColor: argb(color), stopPosition: index / (colors.length - 1) })
    })
  }

  private remember(name: string, object: number, values: Partial<Record<Property, number>>) {
    for (const [property, initial] of Object.entries(values) as [Property, number][]) {
      const target = `${name}.${property}`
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

  private layerObjects(layer: Layer): FileObject[] {
    const names = Object.keys(layer.states)
    const moved = new Set(names.flatMap((name) => Object.keys(layer.states[name]!.tracks)))
    const order = ['start', 'any', 'end', ...names]
    const states = names.map((name) => {
      const animation = this.animations.length
      this.animations.push(this.animationObjects(`${layer.name}: ${name}`, layer.states[name]!, moved))
      const report = layer.reports?.[name]
      return [
        { kind: 'animationState' as const, values: { animation } },
        ...(report
          ? [{ kind: 'fireTrigger' as const, values: { actionWhen: 0, triggerPath: this.path(report) } }]
          : []),
      ]
    })
    const bodies: Record<string, FileObject[]> = {
      start: [{ kind: 'entryState', values: {} }],
      any: [{ kind: 'anyState', values: {} }],
      end: [{ kind: 'exitState', values: {} }],
    }
    names.forEach((name, index) => {
      bodies[name] = states[index]!
    })
    for (const transition of layer.transitions) {
      bodies[transition.from]!.push(...this.transitionObjects(transition, order.indexOf(transition.to)))
    }
    return [{ kind: 'layer', values: { layerName: layer.name } }, ...order.flatMap((name) => bodies[name]!)]
  }

  private transitionObjects(
    { when = {}, trigger, atEnd, blend = 0 }: Layer['transitions'][number],
    targetState: number,
  ): FileObject[] {
    const mayBeLeftEarly = 32
    const afterExitTime = 4 + 8
    return [
      {
        kind: 'transition',
        values: {
          targetState,
          transitionFlags: mayBeLeftEarly + (atEnd ? afterExitTime : 0),
          mixTime: Math.round(blend * 1000),
          ...(atEnd ? { exitTime: 100 } : {}),
          ...(blend ? { mixInterpolation: 2, mixInterpolator: this.eases.get('smooth')! } : {}),
        },
      },
      ...Object.entries(when).flatMap(([name, value]) => this.conditionObjects(name, value)),
      ...(trigger ? this.conditionObjects(trigger) : []),
    ]
  }

  /** A boolean has the wanted value, or (without one) a trigger has been fired. */
  private conditionObjects(name: string, value?: boolean): FileObject[] {
    const path = this.path(name)
    const bind = (bindTarget: number): FileObject => ({
      kind: 'dataBind',
      values: { bindTarget, bindFlags: 0, bindPath: path },
    })
    if (value === undefined) {
      return [
        { kind: 'condition', values: { comparison: 1 } },
        { kind: 'boundTrigger', values: { boundTrigger: 0 } },
        bind(686),
        { kind: 'compareBound', values: {} },
        { kind: 'compareTrigger', values: { compareTrigger: 0 } },
      ]
    }
    return [
      { kind: 'condition', values: { comparison: 0 } },
      { kind: 'boundBoolean', values: { boundBoolean: 0 } },
      bind(634),
      { kind: 'compareBound', values: {} },
      { kind: 'compareBoolean', values: { compareBoolean: value ? 1 : 0 } },
    ]
  }

  private path(input: string) {
    const index = this.inputs.findIndex(({ name }) => name === input)
    if (index < 0) throw new Error(`The scene has no input "${input}"`)
    return new Uint8Array([0, index])
  }

  /** Parts that any state of the layer moves are reset by those that don't. */
  private animationObjects(name: string, motion: Motion, moved: Set<string>): FileObject[] {
    const duration = Math.max(1, Math.round(motion.seconds * framesPerSecond))
    const values = { animationName: name, fps: framesPerSecond, duration, loop: motion.repeat === 'loop' ? 1 : 0 }
    const byObject = new Map<number, FileObject[]>()
    for (const part of moved) {
      const target = this.targets.get(part)
      if (!target) throw new Error(`Nothing in the drawing is called "${part}"`)
      const list = byObject.get(target.object) ?? []
      list.push({ kind: 'keyedProperty', values: { keyedProperty: propertyNumber(target.property) } })
      list.push(...this.keyObjects(target, motion.tracks[part] ?? target.initial))
      byObject.set(target.object, list)
    }
    return [
      { kind: 'animation', values },
      ...[...byObject].flatMap(([keyedObject, keys]) => [
        { kind: 'keyedObject' as const, values: { keyedObject } },
        ...keys,
      ]),
    ]
  }

  private keyObjects(target: Target, track: Track): FileObject[] {
    const keys: Key[] = Array.isArray(track) ? track : [[0, track]]
    return keys.map(([seconds, value], index) => {
      const next = keys[index + 1]?.[2] ?? 'smooth'
      const interpolation = next === 'hold' ? 0 : next === 'linear' ? 1 : 2
      const timing = {
        frame: Math.round(seconds * framesPerSecond),
        interpolation,
        ...(interpolation === 2 ? { interpolator: this.eases.get(next)! } : {}),
      }
      if (typeof value === 'string') return { kind: 'keyColor', values: { ...timing, colorValue: argb(value) } }
      return {
        kind: 'keyNumber',
        values: { ...timing, numberValue: target.property === 'rotation' ? value * radians : value },
      }
    })
  }
}

function propertyNumber(property: Property) {
  return propertyNumbers[property][0]
}

/** "#RRGGBB" or "#RRGGBBAA". */
function argb(color: string): Value {
  const digits = color.slice(1)
  const alpha = digits.slice(6) || 'FF'
  return Number.parseInt(alpha + digits.slice(0, 6), 16)
}

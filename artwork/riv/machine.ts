/*
 * Turns the layers of a scene into file objects for one state machine and its animations. The
 * constructor converts every layer at once, collecting animations on the side, and the getter then
 * puts both in file order. States, animations and inputs refer to each other by position, so the
 * lists built here must be written out in the order in which they were counted.
 */
import { animationObjects } from './animation.ts'
import type { Artboard } from './artboard.ts'
import { type FileObject, properties } from './format.ts'
import type { Layer } from './motion.ts'

/** Builds the state machine of a scene, and the animations of its states. */
export class StateMachine {
  /**
   * One entry for each state, across all layers. The index in this array is the number that an
   * animationState object stores, so entries must not be reordered or removed.
   */
  private animations: FileObject[][] = []
  private layers: FileObject[]
  private artboard: Artboard
  private inputs: string[]

  /** `inputs` are the names of the view model's properties, in the order of the file. */
  constructor(artboard: Artboard, inputs: string[], layers: Layer[]) {
    // The artboard and the inputs must be assigned before the layers are converted, because
    // layerObjects reads both.
    this.artboard = artboard
    this.inputs = inputs
    this.layers = layers.flatMap((layer) => this.layerObjects(layer))
  }

  get objects(): FileObject[] {
    return [
      ...this.animations.flat(),
      { kind: 'stateMachine', values: { animationName: 'State Machine 1' } },
      ...this.layers,
    ]
  }

  private layerObjects(layer: Layer): FileObject[] {
    const names = Object.keys(layer.states)
    // The union over all states of the layer, so that each animation is also told which properties
    // only its sibling states move.
    const animatedProperties = new Set(names.flatMap((name) => Object.keys(layer.states[name]!.tracks)))
    // A transition stores its target as an index into this list, so the first named state is
    // number 3. The same list orders the output below. The names "start", "any" and "end" are
    // taken: a state with such a name would replace the built-in one.
    const stateOrder = ['start', 'any', 'end', ...names]
    const states = names.map((name) => {
      const animation = this.animations.length
      this.animations.push(
        animationObjects(this.artboard, `${layer.name}: ${name}`, layer.states[name]!, animatedProperties),
      )
      const report = layer.reports?.[name]
      return [
        { kind: 'animationState' as const, values: { animation } },
        ...(report
          ? [{ kind: 'fireTrigger' as const, values: { actionWhen: 0, triggerPath: this.path(report) } }]
          : []),
      ]
    })
    const objectsByState: Record<string, FileObject[]> = {
      start: [{ kind: 'entryState', values: {} }],
      any: [{ kind: 'anyState', values: {} }],
      end: [{ kind: 'exitState', values: {} }],
    }
    names.forEach((name, index) => {
      objectsByState[name] = states[index]!
    })
    for (const transition of layer.transitions) {
      // Transitions follow the objects of the state that they leave, in the order in which the
      // layer lists them.
      objectsByState[transition.from]!.push(...this.transitionObjects(transition, stateOrder.indexOf(transition.to)))
    }
    return [
      { kind: 'layer', values: { layerName: layer.name } },
      ...stateOrder.flatMap((name) => objectsByState[name]!),
    ]
  }

  private transitionObjects(
    { when = {}, trigger, atEnd, blend = 0 }: Layer['transitions'][number],
    targetState: number,
  ): FileObject[] {
    // The flags are 32 for an ordinary transition and 32 + 12 = 44 for one that waits for the end.
    // Blend times are converted to milliseconds, so 0.35 becomes 350, and a blend of 0 leaves out
    // the interpolation.
    const earlyExitFlag = 32
    const exitTimeFlags = 4 + 8
    return [
      {
        kind: 'transition',
        values: {
          targetState,
          transitionFlags: earlyExitFlag + (atEnd ? exitTimeFlags : 0),
          mixTime: Math.round(blend * 1000),
          ...(atEnd ? { exitTime: 100 } : {}),
          ...(blend ? { mixInterpolation: 2, mixInterpolator: this.artboard.ease('smooth') } : {}),
        },
      },
      ...Object.entries(when).flatMap(([name, value]) => this.conditionObjects(name, value)),
      ...(trigger ? this.conditionObjects(trigger) : []),
    ]
  }

  /** Compares a boolean with `value`. Without `value`, checks whether a trigger was fired. */
  private conditionObjects(name: string, value?: boolean): FileObject[] {
    const path = this.path(name)
    const bind = (bindTarget: number): FileObject => ({
      kind: 'dataBind',
      values: { bindTarget, bindFlags: 0, bindPath: path },
    })
    // Tests for undefined rather than for a falsy value, because false is a valid value to compare
    // with.
    if (value === undefined) {
      return [
        { kind: 'condition', values: { comparison: 1 } },
        { kind: 'boundTrigger', values: { boundTrigger: 0 } },
        bind(properties.boundTrigger[0]),
        { kind: 'compareBound', values: {} },
        { kind: 'compareTrigger', values: { compareTrigger: 0 } },
      ]
    }
    return [
      { kind: 'condition', values: { comparison: 0 } },
      { kind: 'boundBoolean', values: { boundBoolean: 0 } },
      bind(properties.boundBoolean[0]),
      { kind: 'compareBound', values: {} },
      { kind: 'compareBoolean', values: { compareBoolean: value ? 1 : 0 } },
    ]
  }

  private path(input: string) {
    // The second byte is the position of the input in the view model, so the names must have the
    // order in which the view model objects are written. It is a single byte, which limits the
    // index to 255.
    const index = this.inputs.indexOf(input)
    if (index < 0) throw new Error(`The scene has no input "${input}"`)
    return new Uint8Array([0, index])
  }
}

/*
 * Turns a scene description into the bytes of its animation file. The inputs are listed once, and
 * that one list feeds both the view model objects and the state machine, which refers to inputs by
 * their position in it. The artboard is created first because the state machine needs it to build
 * animations.
 */
import { Artboard } from './artboard.ts'
import { encodeFile, type FileObject } from './format.ts'
import { StateMachine } from './machine.ts'
import type { Scene } from './motion.ts'

type Input = {
  name: string
  kind: 'boolean' | 'trigger'
}

/** Returns the animation file of a scene. */
export function writeScene(scene: Scene): Uint8Array {
  const inputs = listInputs(scene)
  const artboard = new Artboard(scene.artboard, scene.drawing)
  const names = inputs.map(({ name }) => name)
  const machine = new StateMachine(artboard, names, scene.layers)
  return encodeFile([
    { kind: 'backboard', values: {} },
    ...viewModelObjects(inputs),
    ...artboard.objects,
    ...machine.objects,
  ])
}

/** Returns the inputs that the app controls, and the triggers that report to the app. */
function listInputs({ booleans = [], triggers = [], layers }: Scene): Input[] {
  // Reported triggers need no entry in the scene's own list. The set keeps a trigger that appears
  // in both, or in several layers, from being declared twice.
  const reports = layers.flatMap((layer) => Object.values(layer.reports ?? {}))
  return [
    ...booleans.map((name): Input => ({ name, kind: 'boolean' })),
    ...[...new Set([...triggers, ...reports])].map((name): Input => ({ name, kind: 'trigger' })),
  ]
}

function viewModelObjects(inputs: Input[]): FileObject[] {
  // Values refer to their properties by position, so both maps must run over the same list. Each
  // input starts at 0, which means false for a boolean.
  return [
    { kind: 'viewModel', values: { propertyName: 'App' } },
    ...inputs.map(({ name, kind }): FileObject => ({ kind: `${kind}Property`, values: { propertyName: name } })),
    { kind: 'viewModelInstance', values: { name: 'Default', viewModel: 0 } },
    ...inputs.map(
      ({ kind }, index): FileObject => ({
        kind: `${kind}Value`,
        values: { propertyIndex: index, [`${kind}Value`]: 0 },
      }),
    ),
  ]
}

/*
 * Serialises a flat list of typed objects into the bytes of an animation file. Callers name kinds
 * and properties by key, and the two tables here supply the numeric ids and the value types. The
 * body is encoded first while the properties in use are collected, and the header is built from
 * that collection and put in front. Objects are written in the order of the list, so indexes that
 * other modules store in values depend on the order in which they pass their objects.
 */
import { Bytes } from './bytes.ts'

/** Ids of the object types in the file format. */
const kinds = {
  artboard: 1,
  node: 2,
  shape: 3,
  ellipse: 4,
  straightVertex: 5,
  cubicVertex: 6,
  rectangle: 7,
  pointsPath: 16,
  radialGradient: 17,
  solidColor: 18,
  gradientStop: 19,
  fill: 20,
  linearGradient: 22,
  backboard: 23,
  stroke: 24,
  keyedObject: 25,
  keyedProperty: 26,
  cubicEase: 28,
  keyNumber: 30,
  animation: 31,
  keyColor: 37,
  clippingShape: 42,
  trimPath: 47,
  stateMachine: 53,
  layer: 57,
  animationState: 61,
  anyState: 62,
  entryState: 63,
  exitState: 64,
  transition: 65,
  viewModel: 435,
  viewModelInstance: 437,
  booleanProperty: 448,
  booleanValue: 449,
  triggerProperty: 502,
  triggerValue: 501,
  dataBind: 447,
  condition: 482,
  boundBoolean: 472,
  boundTrigger: 503,
  compareBound: 479,
  compareBoolean: 481,
  compareTrigger: 505,
  fireTrigger: 614,
} as const

/**
 * The header packs each of these four type codes into two bits, so they must stay within 0 to 3. A
 * code of 4 would spill into the bits of the next property.
 */
const unsigned = 0
const text = 1
const float = 2
const color = 3

/** Ids of the properties in the file format, and the type of their values. */
export const properties = {
  name: [4, text],
  parent: [5, unsigned],
  artboardWidth: [7, float],
  artboardHeight: [8, float],
  x: [13, float],
  y: [14, float],
  rotation: [15, float],
  scaleX: [16, float],
  scaleY: [17, float],
  opacity: [18, float],
  width: [20, float],
  height: [21, float],
  vertexX: [24, float],
  vertexY: [25, float],
  cornerTopLeft: [31, float],
  cornerTopRight: [161, float],
  cornerBottomLeft: [162, float],
  cornerBottomRight: [163, float],
  cornersLinked: [164, unsigned],
  closed: [32, unsigned],
  gradientStartX: [42, float],
  gradientStartY: [33, float],
  gradientEndX: [34, float],
  gradientEndY: [35, float],
  color: [37, color],
  stopColor: [38, color],
  stopPosition: [39, float],
  thickness: [47, float],
  cap: [48, unsigned],
  join: [49, unsigned],
  keyedObject: [51, unsigned],
  keyedProperty: [53, unsigned],
  animationName: [55, text],
  fps: [56, unsigned],
  duration: [57, unsigned],
  loop: [59, unsigned],
  easeX1: [63, float],
  easeY1: [64, float],
  easeX2: [65, float],
  easeY2: [66, float],
  frame: [67, unsigned],
  interpolation: [68, unsigned],
  interpolator: [69, unsigned],
  numberValue: [70, float],
  colorValue: [88, color],
  inRotation: [84, float],
  inDistance: [85, float],
  outRotation: [86, float],
  outDistance: [87, float],
  clipSource: [92, unsigned],
  trimStart: [114, float],
  trimEnd: [115, float],
  trimOffset: [116, float],
  trimMode: [117, unsigned],
  layerName: [138, text],
  animation: [149, unsigned],
  targetState: [151, unsigned],
  transitionFlags: [152, unsigned],
  mixTime: [158, unsigned],
  exitTime: [160, unsigned],
  mixInterpolation: [349, unsigned],
  mixInterpolator: [350, unsigned],
  defaultStateMachine: [236, unsigned],
  actionWhen: [393, unsigned],
  propertyName: [557, text],
  propertyIndex: [554, unsigned],
  viewModel: [566, unsigned],
  artboardViewModel: [583, unsigned],
  bindTarget: [586, unsigned],
  bindFlags: [587, unsigned],
  bindPath: [588, text],
  booleanValue: [593, unsigned],
  triggerValue: [687, unsigned],
  boundBoolean: [634, unsigned],
  boundTrigger: [686, unsigned],
  comparison: [650, unsigned],
  compareBoolean: [647, unsigned],
  compareTrigger: [689, unsigned],
  triggerPath: [871, text],
} as const satisfies Record<string, readonly [number, number]>

export type Property = keyof typeof properties
/**
 * Byte arrays are written with their length in front, as the data binding paths of the state
 * machine are.
 */
type Value = number | string | Uint8Array
export type FileObject = {
  kind: keyof typeof kinds
  values: Partial<Record<Property, Value>>
}

export const radians = Math.PI / 180

/** Converts "#RRGGBB" or "#RRGGBBAA" to the number 0xAARRGGBB. */
export function argb(color: string): number {
  // For "#11223344" the alpha digits "44" move to the front, which gives 0x44112233. With six
  // digits the second slice is empty, so "#2BC4A0" becomes the opaque 0xFF2BC4A0.
  const digits = color.slice(1)
  const alpha = digits.slice(6) || 'FF'
  return Number.parseInt(alpha + digits.slice(0, 6), 16)
}

/** Returns the bytes of an animation file. */
export function encodeFile(objects: FileObject[]): Uint8Array {
  const body = new Bytes()
  // A set keeps the order of first insertion, so the header lists each property once, in the order
  // of its first use.
  const used = new Set<Property>()
  for (const { kind, values } of objects) {
    body.uint(kinds[kind])
    for (const [name, value] of Object.entries(values) as [Property, Value][]) {
      used.add(name)
      body.uint(properties[name][0])
      encodeValue(body, properties[name][1], value)
    }
    // Zero ends the property list of an object, so no property may have the id 0.
    body.uint(0)
  }
  // The header can be built only now, because the set is complete only after the loop.
  return header([...used])
    .raw(body.done())
    .done()
}

function encodeValue(out: Bytes, form: number, value: Value) {
  // The runtime type decides first, and the declared form only tells numbers apart. A colour must
  // therefore arrive as a number, such as argb returns, because a string is written as text
  // whatever its form.
  if (value instanceof Uint8Array) out.uint(value.length).raw(value)
  else if (typeof value === 'string') out.text(value)
  else if (form === float) out.float(value)
  else if (form === color) out.uint32(value)
  else out.uint(value)
}

/** Lists the types of all properties in use, so that players can skip the properties that they do not know. */
function header(used: Property[]) {
  const head = new Bytes().raw(new TextEncoder().encode('RIVE')).uint(7).uint(0).uint(0)
  for (const name of used) head.uint(properties[name][0])
  head.uint(0)
  for (let first = 0; first < used.length; first += 4) {
    // Each word holds the types of up to four properties, with the first one in the lowest bits.
    // Text, unsigned, float and colour give 1 + 0 + 32 + 192 = 225. A shorter last group leaves
    // its unused bits at zero. The words follow the order of the ids above, which is how a type is
    // matched to its property.
    const forms = used.slice(first, first + 4).map((name, place) => properties[name][1] << (place * 2))
    head.uint32(forms.reduce((word, form) => word | form, 0))
  }
  return head
}

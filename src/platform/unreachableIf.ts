/**
 * Props for a view while it is covered or invisible. In browsers, `inert` keeps touches, keys and screen readers from
 * it.
 */
export const unreachableIf = (hidden: boolean) =>
  hidden && ({ inert: true, 'aria-hidden': true, pointerEvents: 'none' } as const)

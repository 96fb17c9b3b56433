/**
 * Props for a view while it is covered or invisible. In browsers, `inert` keeps touches, keys and screen readers from
 * it.
 */
export const outOfReach = (hidden: boolean) =>
  hidden && ({ inert: true, 'aria-hidden': true, pointerEvents: 'none' } as const)

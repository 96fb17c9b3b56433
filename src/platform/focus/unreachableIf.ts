/**
 * Props for a view while it is covered or invisible. In browsers, `inert` keeps touches, keys and screen readers from
 * it.
 */
export const unreachableIf = (hidden: boolean) => ({
  // React Native merges plain views into their parents. Without this, each change of `hidden` would add or remove a
  // native view, and move all children. Android reloads screens that are moved.
  collapsable: false,
  ...(hidden && ({ inert: true, 'aria-hidden': true, pointerEvents: 'none' } as const)),
})

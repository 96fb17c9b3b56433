/** For a view while it is covered or can't be seen: `inert` is the browser's word, for fingers, keys and screen readers. */
export const outOfReach = (hidden: boolean) =>
  hidden && ({ inert: true, 'aria-hidden': true, pointerEvents: 'none' } as const)

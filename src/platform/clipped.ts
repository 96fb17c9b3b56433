/** Hides content that extends beyond its view. */
export const clipped = { overflow: 'hidden' } as const

/** Hides content that extends beyond its view. */
export const clippedStyle = { overflow: 'hidden' } as const

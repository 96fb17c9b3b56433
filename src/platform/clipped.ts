/** For views whose content may reach beyond them. */
export const clipped = { overflow: 'hidden' } as const

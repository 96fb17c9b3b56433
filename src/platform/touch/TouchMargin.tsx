/** Phones enlarge a touch area by `hitSlop` themselves. */
export const TouchMargin = (_props: { size?: unknown }) => null

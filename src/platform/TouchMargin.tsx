/** Phones widen a touch target by its `hitSlop`. */
export const TouchMargin = (_props: { size?: unknown }) => null

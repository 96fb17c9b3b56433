/** On phones, lifting the finger after a long press has no effect. */
export function ignoreNextClick() {}

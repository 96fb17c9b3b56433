/** On phones nothing follows a long press. */
export function ignoreRelease() {}

/** Phones have a back button or gesture instead. */
export function useEscapeKey(_active: boolean, _onPress: () => void) {}

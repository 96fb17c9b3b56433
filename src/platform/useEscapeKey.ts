/** Phones close things by their back button. */
export function useEscapeKey(_active: boolean, _onPress: () => void) {}

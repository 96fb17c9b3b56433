import type { ViewStyle } from 'react-native'

// A browser scrolls what is merely hidden when something in it gets the focus: the home would stand between two pages.
// Named for both directions it also wins over a library's own `overflow`.
export const clipped = { overflowX: 'clip', overflowY: 'clip' } as unknown as Pick<ViewStyle, 'overflow'>

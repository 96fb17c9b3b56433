import type { ViewStyle } from 'react-native'

// A browser scrolls what is merely hidden when something in it gets the focus: the home would stand between two pages.
export const clipped = { overflow: 'clip' } as unknown as Pick<ViewStyle, 'overflow'>

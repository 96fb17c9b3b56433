import type { ViewStyle } from 'react-native'

// With "hidden", browsers scroll the view when an element outside it gets the focus, so that the home stops between
// two pages. "clip" prevents that. Setting both directions also overrides the `overflow` of a library's style.
export const clippedStyle = { overflowX: 'clip', overflowY: 'clip' } as unknown as Pick<ViewStyle, 'overflow'>

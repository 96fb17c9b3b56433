import type { Ref } from 'react'
import type { SharedValue } from 'react-native-reanimated'

export type PageHandle = {
  /** Leaves what has opened on the page. Says whether there was something. */
  goBack: () => boolean
  /** Closes all that has opened, at once. */
  reset: () => void
}

/** What every page beside the home takes. */
export type PageProps = {
  ref?: Ref<PageHandle>
  /** How much of the page is in view. */
  reveal: SharedValue<number>
  onDismiss: () => void
}

import type { Ref } from 'react'
import type { SharedValue } from 'react-native-reanimated'

export type PageHandle = {
  /** Closes the topmost view on the page. Returns false if none is open. */
  goBack: () => boolean
  /** Closes all views on the page without animations. */
  reset: () => void
}

/** Props of the pages above and below the home. */
export type PageProps = {
  ref?: Ref<PageHandle>
  /** Visible part of the page, from 0 to 1. */
  reveal: SharedValue<number>
  /** Position of the home's pager, which moves while the learner drags the page away. */
  position: SharedValue<number>
  onDismiss: () => void
}

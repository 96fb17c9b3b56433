import type { SharedValue } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import type { ShellMorphCanvasProps } from '../ShellMorphCanvasProps'

export type OverlayProps = ShellMorphCanvasProps & {
  frame: SharedValue<ShellFrame>
  columnWidth: number
  /** Height of the texts in a chapter's introduction. */
  introTextHeight: number
  onIntroTextHeight: (height: number) => void
}

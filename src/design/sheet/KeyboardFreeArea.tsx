import type { ReactNode } from 'react'
import { KeyboardAvoidingView } from '@/platform/KeyboardAvoidingView'
import { DeferredTouchView } from '../DeferredTouchView'
import { layoutStyles } from '../tokens'

type Props = {
  children: ReactNode
  /** Called with the height above the keyboard in points, whenever it changes. */
  onHeight: (height: number) => void
}

/**
 * The part of the window above the keyboard, in which a sheet slides up. The second tap of a double tap that opens the
 * sheet does not close it again.
 */
export function KeyboardFreeArea({ children, onHeight }: Props) {
  return (
    <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
      {/* The padding moves only this view: the sheet's own container has an absolute position. */}
      <DeferredTouchView onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={layoutStyles.flex1}>
        {children}
      </DeferredTouchView>
    </KeyboardAvoidingView>
  )
}

import type { ReactNode } from 'react'
import { KeyboardAvoidingView, View } from 'react-native'
import { layoutStyles } from '../tokens'

type Props = {
  children: ReactNode
  /** Called with the height above the keyboard in points, whenever it changes. */
  onHeight: (height: number) => void
}

/** The part of the window above the keyboard, in which a sheet slides up. */
export function KeyboardFreeArea({ children, onHeight }: Props) {
  return (
    <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
      {/* The padding moves only this view: the sheet's own container has an absolute position. */}
      <View onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)} style={layoutStyles.flex1}>
        {children}
      </View>
    </KeyboardAvoidingView>
  )
}

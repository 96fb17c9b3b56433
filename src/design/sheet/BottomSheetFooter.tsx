/*
 * Renders the action button of a sheet, bare within the content or padded when pinned. `SheetView`
 * recognizes this component by its element type before it passes the pinned props, so a wrapper
 * component would not receive them.
 */
import { View } from 'react-native'
import { Button, type ButtonVariant } from '../press/Button'
import { grid, spacing } from '../tokens'

type BottomSheetFooterProps = {
  buttonLabel: string
  buttonVariant?: ButtonVariant
  buttonDisabled?: boolean
  onPress?: () => void
  /** Set by `SheetView` if the footer is fixed at the bottom of the sheet. */
  pinned?: boolean
  /**
   * Counts only when pinned: an inset of 34 gives a bottom padding of `spacing[16]` + 34.
   */
  safeAreaBottom?: number
}

export function BottomSheetFooter({
  buttonLabel,
  buttonVariant = 'primary',
  buttonDisabled = false,
  onPress,
  pinned = false,
  safeAreaBottom = 0,
}: BottomSheetFooterProps) {
  const button = (
    <Button size="large" variant={buttonVariant} disabled={buttonDisabled} onPress={onPress}>
      {buttonLabel}
    </Button>
  )
  // Unpinned, the button relies on the margins of the scrolling content around it.
  if (!pinned) return button
  return (
    <View
      style={{
        paddingHorizontal: grid.margin,
        paddingTop: spacing[16],
        paddingBottom: spacing[16] + safeAreaBottom,
      }}
    >
      {button}
    </View>
  )
}

import { type Ref, useId } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import { SheetModal } from '@/platform/screens/SheetModal'
import { pressBack, useBackButton } from '@/platform/screens/useBackButton'
import { SheetTitleId } from './SheetTitleId'
import type { SheetViewProps } from './SheetView'
import { type SheetHandle, useSheetPresence } from './useSheetPresence'

export type BottomSheetHandle = SheetHandle

type BottomSheetProps = Omit<SheetViewProps, 'sheetProps'> & {
  ref?: Ref<BottomSheetHandle>
  /** Name of the sheet for screen readers. By default, this is the title of its `BottomSheetHeader`. */
  label?: string
  /** Called each time the sheet has closed, by code or by the learner. */
  onDismiss?: () => void
  /** For a sheet with several steps: called for the Back button and the Escape key, which would close the sheet. */
  onBack?: () => void
  /** The sheet can't be closed alone: closing it also leaves the screen below. */
  closesWithScreen?: boolean
}

// Loaded separately, because the code of a sheet is large and no screen needs it at the start.
const SheetView = lazyScreen(async () => (await import('./SheetView')).SheetView)

/**
 * A sheet that slides up from the bottom. Always render it, and open it with `ref.current.present()`. `dismiss()`
 * resolves when the sheet has closed.
 */
export function BottomSheet({ ref, label, onDismiss, onBack, closesWithScreen = false, ...props }: BottomSheetProps) {
  const leaveScreen = closesWithScreen ? pressBack : undefined
  const { sheetKey, close, sheetProps } = useSheetPresence(ref, onDismiss, leaveScreen)
  const titleId = useId()
  const handleBack = leaveScreen ?? onBack ?? close
  // The modal handles Android's Back button, but not the browser's.
  useBackButton(!leaveScreen && sheetKey !== undefined, handleBack)
  if (!sheetKey) return null
  // Use the platform's modal. A portal at the root of the app would lose the React contexts of the parent.
  return (
    <SheetModal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={handleBack}
      accessibilityLabel={label}
      aria-labelledby={label ? undefined : titleId}
    >
      <SheetTitleId value={titleId}>
        <SheetView key={sheetKey} {...props} sheetProps={sheetProps} />
      </SheetTitleId>
    </SheetModal>
  )
}

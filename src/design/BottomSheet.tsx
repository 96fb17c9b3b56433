import { type Ref, useId } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import { SheetModal } from '@/platform/SheetModal'
import { pressBack, useBackButton } from '@/platform/useBackButton'
import { SheetTitleId } from './sheet/SheetTitleId'
import type { SheetViewProps } from './sheet/SheetView'
import { type SheetHandle, useSheetPresence } from './sheet/useSheetPresence'

export type BottomSheetHandle = SheetHandle

type BottomSheetProps = Omit<SheetViewProps, 'sheetProps'> & {
  ref?: Ref<BottomSheetHandle>
  /** Called after every dismissal, by code or by the learner. */
  onDismiss?: () => void
  /** The learner can't close it alone, only leave the screen beneath as well. */
  closesWithScreen?: boolean
}

// What draws a sheet is large, and no screen opens with one.
const SheetView = lazyScreen(async () => (await import('./sheet/SheetView')).SheetView)

/** Always rendered by its owner, shown by `ref.current.present()`, gone when `dismiss()` settles. */
export function BottomSheet({ ref, onDismiss, closesWithScreen = false, ...props }: BottomSheetProps) {
  const { visit, close, sheetProps } = useSheetPresence(ref, onDismiss, closesWithScreen ? pressBack : undefined)
  const titleId = useId()
  useBackButton(!closesWithScreen && visit !== undefined, close)
  if (!visit) return null
  // A modal of the platform, not a portal at the root: so the content keeps the contexts of its owner.
  return (
    <SheetModal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={closesWithScreen ? pressBack : close}
      aria-labelledby={titleId}
    >
      <SheetTitleId value={titleId}>
        <SheetView key={visit} {...props} sheetProps={sheetProps} />
      </SheetTitleId>
    </SheetModal>
  )
}

import GorhomSheet, { type BottomSheetBackdropProps, BottomSheetScrollView, useBottomSheet } from '@gorhom/bottom-sheet'
import { type ReactNode, type Ref, useState } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { GesturePressable } from '@/design/GesturePressable'
import { KeyboardFreeArea } from '@/design/sheet/KeyboardFreeArea'
import { SheetBackground } from '@/design/sheet/SheetBackground'
import { type SheetHandle, useSheetPresence } from '@/design/sheet/useSheetPresence'
import { clippedStyle } from '@/platform/clippedStyle'
import { SheetModal } from '@/platform/SheetModal'
import { useBackButton } from '@/platform/useBackButton'
import { AntiFlickerBottomSheetBackdrop } from './AntiFlickerBottomSheetBackdrop'
import { classicColors } from './colors'
import { ToastPortal } from './ToastPortal'

export type { SheetHandle }

type SheetProps = {
  ref?: Ref<SheetHandle>
  /** Name of the sheet for screen readers. */
  label: string
  children: ReactNode
  /** Called after the sheet has closed, for example because the learner dragged it down. */
  onDismiss?: () => void
  /** For a sheet with several steps: called for the Back button and the Escape key, which would close the sheet. */
  onBack?: () => void
  /** Set this to false if the content scrolls horizontally. Otherwise scrolling would also drag the sheet. */
  enableContentPanningGesture?: boolean
  style?: StyleProp<ViewStyle>
}

/** A bottom sheet that is as high as its content. */
export function Sheet({ ref, label, onDismiss, onBack, children, style, ...props }: SheetProps) {
  const { top, bottom } = useSafeAreaInsets()
  const { height: windowHeight } = useWindowDimensions()
  const [availableHeight, setAvailableHeight] = useState(windowHeight)
  const { sheetKey, close, sheetProps } = useSheetPresence(ref, onDismiss)
  const isOpen = sheetKey !== undefined
  const handleBack = onBack ?? close
  useBackButton(isOpen, handleBack)
  if (!isOpen) return null
  return (
    <SheetModal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={handleBack}
      accessibilityLabel={label}
    >
      <GestureHandlerRootView style={styles.window}>
        <KeyboardFreeArea onHeight={setAvailableHeight}>
          <GorhomSheet
            key={sheetKey}
            {...props}
            {...sheetProps}
            topInset={top}
            // Leave 1 point free: the library ignores a sheet that reaches position 0, the top of its container.
            maxDynamicContentSize={availableHeight - top - 1}
            accessible={false}
            accessibilityLabel={null} // replaces the English default, "Bottom Sheet"
            accessibilityRole="none"
            enablePanDownToClose
            backdropComponent={Backdrop}
            backgroundComponent={SheetBackground}
            backgroundStyle={styles.background}
            handleComponent={Handle}
            // A text field gets the focus while it is still below the window. Browsers must not scroll it into view.
            containerStyle={clippedStyle}
          >
            <BottomSheetScrollView
              alwaysBounceVertical={false}
              showsVerticalScrollIndicator={false}
              keyboardShouldPersistTaps="always"
              contentContainerStyle={StyleSheet.flatten([{ paddingBottom: bottom + 16 }, style])}
            >
              {children}
            </BottomSheetScrollView>
          </GorhomSheet>
        </KeyboardFreeArea>
        <ToastPortal />
      </GestureHandlerRootView>
    </SheetModal>
  )
}

function Backdrop(props: BottomSheetBackdropProps) {
  return (
    <AntiFlickerBottomSheetBackdrop
      {...props}
      // Screen readers close the sheet by its handle, not by the backdrop: VoiceOver presses the middle of an
      // element, and there the sheet's content lies above the backdrop.
      accessible={false}
      accessibilityRole="none"
      accessibilityLabel=""
      appearsOnIndex={0}
      disappearsOnIndex={-1}
    />
  )
}

function Handle() {
  const { t } = useLocalization()
  const { close } = useBottomSheet()
  return (
    <GesturePressable aria-label={t('accessibility.close')} onPress={() => close()} style={styles.handle}>
      <View style={styles.grabber} />
    </GesturePressable>
  )
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  background: { borderRadius: 24, backgroundColor: classicColors.white },
  handle: { alignSelf: 'center', paddingVertical: 10 },
  grabber: {
    width: 36,
    height: 4,
    borderRadius: 2,
    backgroundColor: classicColors['light-grey-2'],
  },
})

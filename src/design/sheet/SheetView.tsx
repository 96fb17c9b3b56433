import GorhomSheet, {
  type BottomSheetBackdropProps,
  type BottomSheetFooterProps,
  BottomSheetScrollView,
  BottomSheetFooter as PinnedFooter,
  useBottomSheet,
} from '@gorhom/bottom-sheet'
import {
  type ComponentProps,
  cloneElement,
  createContext,
  type ReactElement,
  type ReactNode,
  use,
  useState,
} from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import { GestureDetector, GestureHandlerRootView, useTapGesture } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useLocalization } from '@/core/texts/useLocalization'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { isSecondTap } from '@/platform/touch/doubleTap'
import { ToastPortal } from '../layout/ToastPortal'
import { GesturePressable } from '../press/GesturePressable'
import { colors, grid, layoutStyles, radius, spacing } from '../tokens'
import { useTextScale } from '../type'
import { AntiFlickerBottomSheetBackdrop } from './AntiFlickerBottomSheetBackdrop'
import { BottomSheetFooter } from './BottomSheetFooter'
import { KeyboardFreeArea } from './KeyboardFreeArea'
import { SheetBackground } from './SheetBackground'
import { CLOSE_ANIMATION, type useSheetPresence } from './useSheetPresence'

export type SheetViewProps = SheetParts & {
  sheetProps: ReturnType<typeof useSheetPresence>['sheetProps']
  children?: ReactNode
  /** Gives the sheet a fixed height and lets its content scroll. Otherwise, the sheet is as high as its content. */
  scrollable?: boolean
  /**
   * Fraction of the height above the keyboard: the height of a `scrollable` sheet, or the largest height of any other
   * sheet.
   */
  maxHeightRatio?: number
  contentContainerStyle?: StyleProp<ViewStyle>
  /** Set this to false if a part of the content scrolls by itself. Otherwise scrolling would also drag the sheet. */
  enableContentPanningGesture?: boolean
  /** Shows toasts above the sheet. */
  toastPortal?: ReactElement
}

type SheetParts = {
  /** Stays above the scrolling content. Normally a `BottomSheetHeader`. */
  header?: ReactElement | null
  headerStyle?: StyleProp<ViewStyle>
  /** Fixed at the bottom of a `scrollable` sheet. In other sheets, it follows the content. */
  footer?: ReactElement | null
  footerStyle?: StyleProp<ViewStyle>
  /** Shows a handle, which also closes the sheet when it is pressed. */
  grabber?: boolean
}

export function SheetView({
  sheetProps,
  children,
  scrollable = false,
  maxHeightRatio,
  contentContainerStyle,
  enableContentPanningGesture,
  toastPortal,
  ...parts
}: SheetViewProps) {
  const { height: windowHeight } = useWindowDimensions()
  const [availableHeight, setAvailableHeight] = useState(windowHeight)
  const insets = useSafeAreaInsets()
  const textScale = useTextScale()
  const hasPinnedParts = scrollable && availableHeight >= LEAST_HEIGHT_FOR_PINNED_PARTS * textScale
  const requestedRatio = clampRatio(maxHeightRatio)
  const heightRatio = hasPinnedParts ? requestedRatio : Math.max(requestedRatio, MAX_HEIGHT_RATIO)
  const maxHeight = Math.min(availableHeight * (maxHeightRatio ?? MAX_HEIGHT_RATIO), availableHeight - insets.top)
  const size = scrollable
    ? { enableDynamicSizing: false, snapPoints: [`${100 * heightRatio}%`] }
    : { maxDynamicContentSize: Math.round(maxHeight) }
  const scrollingHeader = scrollable && !hasPinnedParts && parts.header
  const pinnedFooter = hasPinnedParts && parts.footer
  const paddingBottom = (pinnedFooter ? PINNED_FOOTER_HEIGHT : 0) + insets.bottom + spacing[16]
  return (
    <GestureHandlerRootView style={layoutStyles.flex1}>
      <KeyboardFreeArea onHeight={setAvailableHeight}>
        <PartsContext value={scrollingHeader ? { ...parts, header: null } : parts}>
          <GorhomSheet
            {...sheetProps}
            {...size}
            enableContentPanningGesture={enableContentPanningGesture}
            accessible={false}
            accessibilityLabel={null} // replaces the English default, "Bottom Sheet"
            accessibilityRole="none"
            enablePanDownToClose
            backdropComponent={Backdrop}
            handleComponent={SheetHeader}
            footerComponent={pinnedFooter ? SheetFooter : undefined}
            backgroundComponent={SheetBackground}
            backgroundStyle={styles.background}
            style={styles.sheet}
            // The sheet gets the keyboard focus while it is still below the window. Browsers must not scroll it into
            // view.
            containerStyle={clippedStyle}
          >
            <BottomSheetScrollView
              alwaysBounceVertical={false}
              showsVerticalScrollIndicator={false}
              keyboardShouldPersistTaps="handled"
              // `BottomSheetScrollView` does not accept nested style arrays.
              contentContainerStyle={StyleSheet.flatten([styles.content, { paddingBottom }, contentContainerStyle])}
            >
              {scrollingHeader && <View style={[styles.scrollingHeader, parts.headerStyle]}>{scrollingHeader}</View>}
              {children}
              {!pinnedFooter && parts.footer}
            </BottomSheetScrollView>
          </GorhomSheet>
        </PartsContext>
      </KeyboardFreeArea>
      {toastPortal ?? <ToastPortal />}
    </GestureHandlerRootView>
  )
}

/** The library ignores position 0, the top of the window, so leave some space there. */
const MAX_HEIGHT_RATIO = 0.95

/**
 * Below this height, above the keyboard of a small phone, the header and the pinned footer would leave no space for a
 * text field. So they scroll with the content, and the sheet gets its largest height.
 */
const LEAST_HEIGHT_FOR_PINNED_PARTS = 480

/** Space at the end of the scrolling content, so that the pinned footer does not cover it. */
const PINNED_FOOTER_HEIGHT = 84

const clampRatio = (ratio = 0.9) => Math.max(0.1, Math.min(1, ratio))

/**
 * Passes props to `SheetHeader` and `SheetFooter`. They are defined outside `SheetView`, because inline components
 * would be mounted again in every render.
 */
const PartsContext = createContext<SheetParts>({})

function SheetHeader() {
  const { header, headerStyle, grabber } = use(PartsContext)
  return (
    <View>
      {grabber && <Grabber />}
      {header && <View style={headerStyle}>{header}</View>}
    </View>
  )
}

function Grabber() {
  const { t } = useLocalization()
  const { close } = useBottomSheet()
  return (
    <GesturePressable
      aria-label={t('accessibility.close')}
      onPress={() => close(CLOSE_ANIMATION)}
      style={styles.grabber}
    >
      <View style={styles.grabberLine} />
    </GesturePressable>
  )
}

function SheetFooter(props: BottomSheetFooterProps) {
  const { footer, footerStyle } = use(PartsContext)
  const insets = useSafeAreaInsets()
  return (
    <PinnedFooter {...props}>
      <View style={[styles.footer, footerStyle]}>
        {isStandardFooter(footer) ? cloneElement(footer, { pinned: true, safeAreaBottom: insets.bottom }) : footer}
      </View>
    </PinnedFooter>
  )
}

function isStandardFooter(
  footer: ReactElement | null | undefined,
): footer is ReactElement<ComponentProps<typeof BottomSheetFooter>> {
  return footer?.type === BottomSheetFooter
}

/** Hides the backdrop from screen readers, because the header or the grabber closes the sheet too. */
const HIDDEN_FROM_SCREEN_READERS = { accessible: false, accessibilityRole: 'none', accessibilityLabel: '' } as const

/** Closes the sheet when it is tapped, but ignores the second tap of a double tap that has opened the sheet. */
function Backdrop(props: BottomSheetBackdropProps) {
  const { close } = useBottomSheet()
  const closeByTap = () => {
    if (!isSecondTap()) close(CLOSE_ANIMATION)
  }
  const tap = useTapGesture({ onActivate: () => scheduleOnRN(closeByTap) })
  return (
    <GestureDetector gesture={tap}>
      <AntiFlickerBottomSheetBackdrop
        {...props}
        {...HIDDEN_FROM_SCREEN_READERS}
        appearsOnIndex={0}
        disappearsOnIndex={-1}
        pressBehavior="none"
      />
    </GestureDetector>
  )
}

const rounded = { borderTopLeftRadius: radius.large, borderTopRightRadius: radius.large }

const styles = StyleSheet.create({
  sheet: { ...rounded, overflow: 'hidden' },
  background: { ...rounded, backgroundColor: colors.background.default },
  grabber: { alignSelf: 'center', paddingVertical: 10 },
  grabberLine: { width: 36, height: 4, borderRadius: 2, backgroundColor: colors.content.disabled },
  content: {
    gap: spacing[40],
    paddingTop: spacing[16],
    paddingHorizontal: grid.margin,
    backgroundColor: colors.background.default,
  },
  /** Removes the padding of `content`, because headers have their own. */
  scrollingHeader: { marginTop: -spacing[16], marginHorizontal: -grid.margin },
  footer: { backgroundColor: colors.background.default },
})

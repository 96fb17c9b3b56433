import GorhomSheet, {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  type BottomSheetFooterProps,
  BottomSheetScrollView,
  BottomSheetFooter as PinnedFooter,
} from '@gorhom/bottom-sheet'
import { type ComponentProps, cloneElement, createContext, type ReactElement, type ReactNode, use } from 'react'
import {
  KeyboardAvoidingView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { clippedStyle } from '@/platform/clippedStyle'
import { BottomSheetFooter } from '../BottomSheetFooter'
import { ToastPortal } from '../ToastPortal'
import { colors, grid, layoutStyles, radius, spacing } from '../tokens'
import { SheetBackground } from './SheetBackground'
import type { useSheetPresence } from './useSheetPresence'

export type SheetViewProps = SheetParts & {
  sheetProps: ReturnType<typeof useSheetPresence>['sheetProps']
  children?: ReactNode
  /** One height and scrolling content. Otherwise the sheet is as high as its content. */
  scrollable?: boolean
  /** The height of a `scrollable` sheet, or the most that another one may take, as a part of the window's. */
  maxHeightRatio?: number
  /** For the content of a `scrollable` sheet. */
  contentContainerStyle?: StyleProp<ViewStyle>
}

type SheetParts = {
  /** Stays above the content, as a rule a `BottomSheetHeader`. */
  header?: ReactElement | null
  headerStyle?: StyleProp<ViewStyle>
  /** Pinned to the bottom of a `scrollable` sheet, else the last of its children. */
  footer?: ReactElement | null
  footerStyle?: StyleProp<ViewStyle>
  grabber?: boolean
}

export function SheetView({
  sheetProps,
  children,
  scrollable = false,
  maxHeightRatio,
  contentContainerStyle,
  ...parts
}: SheetViewProps) {
  const { height: windowHeight } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const size = scrollable
    ? { enableDynamicSizing: false, snapPoints: [`${100 * clampRatio(maxHeightRatio)}%`] }
    : { maxDynamicContentSize: maxHeightRatio && Math.round(windowHeight * maxHeightRatio) }
  const pinnedFooter = scrollable && parts.footer
  const paddingBottom = (pinnedFooter ? PINNED_FOOTER_HEIGHT : 0) + insets.bottom + spacing[16]
  return (
    <GestureHandlerRootView style={layoutStyles.flex1}>
      <KeyboardAvoidingView behavior="padding" style={layoutStyles.flex1}>
        <Parts value={parts}>
          <GorhomSheet
            {...sheetProps}
            {...size}
            accessible={false}
            accessibilityRole="none"
            enablePanDownToClose
            backdropComponent={Backdrop}
            handleComponent={Top}
            footerComponent={pinnedFooter ? Bottom : undefined}
            backgroundComponent={SheetBackground}
            backgroundStyle={styles.background}
            style={styles.sheet}
            // The focus comes while the sheet is still below the window, and must not scroll it up.
            containerStyle={clippedStyle}
          >
            <BottomSheetScrollView
              showsVerticalScrollIndicator={false}
              keyboardShouldPersistTaps="handled"
              // The sheet's library takes no nested list of styles here.
              contentContainerStyle={StyleSheet.flatten([
                styles.content,
                { paddingBottom },
                scrollable && contentContainerStyle,
              ])}
            >
              {children}
              {!scrollable && parts.footer}
            </BottomSheetScrollView>
          </GorhomSheet>
        </Parts>
      </KeyboardAvoidingView>
      <ToastPortal />
    </GestureHandlerRootView>
  )
}

/** The room that a pinned footer takes at the end of the scrolling content. */
const PINNED_FOOTER_HEIGHT = 84

const clampRatio = (ratio = 0.9) => Math.max(0.1, Math.min(1, ratio))

/** Hands the parts to components whose identity must not change, or their content would be mounted anew. */
const Parts = createContext<SheetParts>({})

function Top() {
  const { header, headerStyle, grabber } = use(Parts)
  return (
    <View>
      {grabber && <View style={styles.grabber} />}
      {header && <View style={headerStyle}>{header}</View>}
    </View>
  )
}

function Bottom(props: BottomSheetFooterProps) {
  const { footer, footerStyle } = use(Parts)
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

/** The header has a button that closes the sheet. */
const unread = { accessible: false, accessibilityRole: 'none', accessibilityLabel: '' } as const

function Backdrop(props: BottomSheetBackdropProps) {
  return <BottomSheetBackdrop {...props} {...unread} appearsOnIndex={0} disappearsOnIndex={-1} />
}

const rounded = { borderTopLeftRadius: radius.large, borderTopRightRadius: radius.large }

const styles = StyleSheet.create({
  sheet: { ...rounded, overflow: 'hidden' },
  background: { ...rounded, backgroundColor: colors.background.default },
  grabber: {
    alignSelf: 'center',
    width: 36,
    height: 5,
    marginTop: 8,
    borderRadius: 3,
    backgroundColor: colors.content.disabled,
  },
  content: {
    gap: spacing[40],
    paddingTop: spacing[16],
    paddingHorizontal: grid.margin,
    backgroundColor: colors.background.default,
  },
  footer: { backgroundColor: colors.background.default },
})

/*
 * Shows a bottom sheet that either requests microphone access or leads to the system settings,
 * depending on whether the app can still ask. `useMicrophoneAccess` supplies that choice and gets
 * the callback for a grant. `usePresentation` translates the `visible` prop into imperative calls
 * on the sheet and reports to the parent when it is gone. The parent should keep this component
 * mounted until that report, or the closing animation is cut off.
 */
import { use, useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { Button } from '@/design/press/Button'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { SheetTitleId } from '@/design/sheet/SheetTitleId'
import { AppText } from '@/design/text/AppText'
import { useTitleVariant } from '@/design/text/useTitleVariant'
import { grid, spacing, textStyles } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import { AnimationView, preloadAnimation } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { useMicrophoneAccess } from './useMicrophoneAccess'

type Props = {
  visible: boolean
  onGranted: () => void
  onDismissed: () => void
}

/** Asks for the microphone permission. The sheet stays until the learner grants it or leaves the conversation. */
export function MicrophonePermissionSheet({ visible, onGranted, onDismissed }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  // `canAsk` selects the title, the body, the button's label and its action together, so the text
  // fits what a press does.
  const { canAsk, request, openSettings } = useMicrophoneAccess(visible, onGranted)
  const { sheet, handleDismiss } = usePresentation(visible, onDismissed)
  const isLow = useIsLowWindow()

  return (
    <BottomSheet
      ref={sheet}
      scrollable
      maxHeightRatio={0.95}
      closesWithScreen
      onDismiss={handleDismiss}
      contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + spacing[24] }]}
    >
      <View style={styles.message}>
        <AnimationView file={animations.mic} style={[styles.microphone, isLow && styles.small]} />
        <Title>
          {t(
            canAsk
              ? 'new.conversation.permission.microphone.undetermined.title'
              : 'new.conversation.permission.microphone.denied.title',
          )}
        </Title>
        <AppText variant="bodyTextL" style={[styles.text, textStyles.secondary]}>
          {t(
            canAsk
              ? 'new.conversation.permission.microphone.undetermined.body'
              : 'new.conversation.permission.microphone.denied.body',
          )}
        </AppText>
      </View>
      <Button size="large" onPress={canAsk ? request : openSettings}>
        {t(canAsk ? 'new.conversation.permission.microphone.allow' : 'settings.system.open')}
      </Button>
    </BottomSheet>
  )
}

/**
 * The variant depends on the title's own text, which differs between the two permission states.
 */
function Title({ children }: { children: string }) {
  const variant = useTitleVariant(children)
  return (
    <AppText id={use(SheetTitleId)} role="heading" variant={variant} style={styles.text}>
      {children}
    </AppText>
  )
}

const LATEST_PRESENTATION_MS = 750

/** Opens the sheet when its animation is loaded, but at the latest after `LATEST_PRESENTATION_MS`. */
function usePresentation(visible: boolean, onDismissed: () => void) {
  const sheet = useRef<BottomSheetHandle>(null)
  // An effect event calls the latest `onDismissed` without being a dependency. A new callback from
  // the parent therefore does not rerun the effect, which would dismiss and present the sheet
  // again.
  const reportDismissed = useEffectEvent(onDismissed)

  useEffect(() => {
    if (!visible) return
    // Both flags belong to one run of the effect, so each time `visible` turns true the sheet can
    // be presented afresh.
    let presented = false
    let hidden = false
    function present() {
      // The timer and the preloaded animation both call this. The first one wins: if the animation
      // is ready after 200 ms, the call at 750 ms does nothing.
      if (presented || hidden) return
      presented = true
      sheet.current?.present()
    }
    const latest = setTimeout(present, LATEST_PRESENTATION_MS)
    // A failed preload is ignored here, because the timer still opens the sheet.
    preloadAnimation(animations.mic).then(present, () => {})
    return () => {
      // The timer can be cleared but the preload's promise cannot be cancelled, so this flag keeps
      // a late result from opening a sheet that is no longer wanted.
      hidden = true
      clearTimeout(latest)
      // A presented sheet reports through `handleDismiss` once it has closed. One that was never
      // presented has nothing to close, so the parent is told directly and does not wait for a
      // report that would not come.
      if (presented) void sheet.current?.dismiss()
      else reportDismissed()
    }
  }, [visible])

  /** Opens the sheet again if it became `visible` while it was closing. */
  function handleDismiss() {
    // This also brings the sheet back if it was closed in some other way while `visible` is still
    // true. The parent hears of a dismissal only when it no longer wants the sheet.
    if (visible) sheet.current?.present()
    else onDismissed()
  }

  return { sheet, handleDismiss }
}

const MAX_TEXT_WIDTH = isTablet ? TABLET_COMPACT_WIDTH : 320

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    justifyContent: 'space-between',
    paddingTop: spacing[40],
    paddingHorizontal: grid.margin,
  },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing[24] },
  microphone: { width: 160, height: 160 },
  small: { width: 120, height: 120 },
  text: { maxWidth: MAX_TEXT_WIDTH, textAlign: 'center' },
})

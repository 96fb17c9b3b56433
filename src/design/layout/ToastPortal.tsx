/*
 * Shows the toast from the shared store at the top of the window, below the safe area. Several
 * portals can be mounted and all read the same toast, but `useIsUppermost` lets just one of them
 * draw and announce it. Tapping the toast clears it in the store, which removes it everywhere.
 */
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut, ReduceMotion } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useToastStore } from '@/core/stores/useToastStore'
import { useAnnouncement } from '@/platform/focus/announce'
import { PressableFeedback } from '../press/PressableFeedback'
import { AppText } from '../text/AppText'
import { colors, radius, spacing } from '../tokens'
import { useIsUppermost } from './useIsUppermost'

const FADE_MS = 220

/**
 * Looked up with the toast's `variant`, so a new variant needs an entry here.
 */
const VARIANTS = {
  info: { surface: colors.surfaces.user, text: colors.content.accent },
  error: { surface: colors.surfaces.error, text: colors.content.pink },
}

/**
 * Shows the current toast until it is tapped or expires. Each open sheet is a separate window with its own
 * `ToastPortal`, and only the uppermost portal shows the toast.
 */
export function ToastPortal() {
  const { top } = useSafeAreaInsets()
  const { toast, clear } = useToastStore()
  // False in the first render, because a portal registers itself in an effect. When a sheet
  // closes, its portal unregisters and the one below takes over a toast that is still in the
  // store.
  const isUppermost = useIsUppermost()
  // Must stay above the early return, since React needs the same hooks in each render. Portals
  // that are covered pass null instead of the message.
  useAnnouncement(isUppermost ? toast?.message : null, toast)
  if (!toast || !isUppermost) return null
  const look = VARIANTS[toast.variant]
  return (
    <Animated.View
      entering={FadeIn.duration(FADE_MS).reduceMotion(ReduceMotion.System)}
      exiting={FadeOut.duration(FADE_MS)}
      pointerEvents="box-none"
      style={[styles.place, { top: top + spacing[8] }]}
    >
      <PressableFeedback
        onPress={clear}
        role="alert"
        aria-label={toast.message}
        style={[styles.toast, { backgroundColor: look.surface }]}
      >
        <AppText
          variant="bodyLabelL"
          numberOfLines={2}
          adjustsFontSizeToFit
          style={{ color: look.text, textAlign: 'center' }}
        >
          {toast.message}
        </AppText>
      </PressableFeedback>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: spacing[24], right: spacing[24], zIndex: 9999 },
  toast: { borderRadius: radius.full, paddingVertical: spacing[16], paddingHorizontal: spacing[24] },
})

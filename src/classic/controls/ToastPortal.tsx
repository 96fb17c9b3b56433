/*
 * Shows the toast held in the classic toast store as a card that slides in from the top edge.
 * `ToastPortal` decides whether this window shows the toast and has it announced; `Toast` draws it
 * in the colors of its variant. A tap calls the store's `clear`, which is passed down as
 * `onPress`.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { SlideInUp, SlideOutUp } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useIsUppermost } from '@/design/layout/useIsUppermost'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useAnnouncement } from '@/platform/focus/announce'
import { classicColors } from './colors'
import { Ionicons } from './icons/Ionicons'
import { StyledText } from './StyledText'

/**
 * `card`, `text` and `glyphColor` are keys of `classicColors`, while `glyph` is an icon name. `as
 * const` keeps them as literal types, which the lookups in `Toast` need.
 */
const VARIANTS = {
  error: { card: 'light-red', text: 'red', glyph: 'alert-circle', glyphColor: 'red' },
  info: { card: 'light-grey', text: 'black', glyph: 'information-circle', glyphColor: 'primary' },
} as const

/**
 * Shows the current toast until it is tapped or expires. Each open sheet is a separate window with its own
 * `ToastPortal`, and only the uppermost portal shows the toast.
 */
export function ToastPortal() {
  const { toast, clear } = useClassicToastStore()
  const isUppermost = useIsUppermost()
  // The text is null in a covered portal, so that one toast isn't handed over for announcement by
  // several windows. Without a message, the title "Saved" gives "Saved. ".
  useAnnouncement(toast && isUppermost ? `${toast.title}. ${toast.message ?? ''}` : null, toast)
  return toast && isUppermost && <Toast {...toast} onPress={clear} />
}

/**
 * `variant` must be a key of `VARIANTS`, so a new kind of toast needs an entry there first.
 */
type ToastProps = { title: string; message?: string; variant: keyof typeof VARIANTS; onPress: () => void }

function Toast({ title, message, variant, onPress }: ToastProps) {
  // The top inset keeps the card below the status bar or notch, since the container itself starts
  // at the very top of the window.
  const insets = useSafeAreaInsets()
  const variantProps = VARIANTS[variant]
  return (
    <Animated.View
      entering={SlideInUp}
      exiting={SlideOutUp}
      pointerEvents="box-none"
      style={[styles.place, { paddingTop: insets.top }]}
    >
      <PressableFeedback
        role="alert"
        aria-label={`${title}. ${message ?? ''}`}
        onPress={onPress}
        style={[styles.card, { backgroundColor: classicColors[variantProps.card] }]}
      >
        <View style={styles.firstLine}>
          <Ionicons name={variantProps.glyph} size={25} color={classicColors[variantProps.glyphColor]} />
          <StyledText type="smallTitle" color={variantProps.text} style={styles.title}>
            {title}
          </StyledText>
        </View>
        <StyledText type="small" color={variantProps.text}>
          {message}
        </StyledText>
      </PressableFeedback>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 50 },
  card: { margin: 16, marginTop: 0, padding: 16, borderRadius: 24 },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  title: { flex: 1 },
})

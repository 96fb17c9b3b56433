/*
 * Draws a dimmed layer with loading dots over the app, controlled by one flag in a store.
 * `AppContainer` reads the same flag to put the screens below out of reach.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { fadeInAfter } from '@/design/motion/fadeInAfter'
import { useBackButton } from '@/platform/screens/useBackButton'

/** Covers the whole app and blocks touches and the Back button while `loading` is set in `useModalLoadingStore`. */
export function ModalLoadingPortal() {
  const { top, bottom } = useSafeAreaInsets()
  const loading = useModalLoadingStore((store) => store.loading)
  // The empty handler swallows the Back button while loading. This call must stay above the early
  // return, since hooks cannot be skipped.
  useBackButton(loading, () => {})
  if (!loading) return null
  return (
    <View style={StyleSheet.absoluteFill}>
      <Animated.View style={[styles.dimmed, FADE_IN, { paddingTop: top, paddingBottom: bottom }]}>
        <LoadingDots color="white" />
      </Animated.View>
    </View>
  )
}

/**
 * Created once, so that each render passes the same object to the animated view.
 */
const FADE_IN = fadeInAfter(300)

const styles = StyleSheet.create({
  dimmed: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
})

import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useModalLoadingStore } from '@/core/stores/useModalLoadingStore'
import { LoadingDots } from '@/design/LoadingDots'

/** Covers the whole app and takes every touch while something must not be disturbed. */
export function ModalLoadingPortal() {
  const { top, bottom } = useSafeAreaInsets()
  const loading = useModalLoadingStore((store) => store.loading)
  if (!loading) return null
  return (
    <View style={[styles.layer, { paddingTop: top, paddingBottom: bottom }]}>
      <LoadingDots color="white" />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
})

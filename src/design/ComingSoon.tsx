import { useRouter } from 'expo-router'
import { lazy, Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppText } from './AppText'
import { TopNavBar } from './TopNavBar'
import { colors, grid, spacing, textStyles } from './tokens'

// The many routes without a screen are loaded with the first one; the icons need not be.
const NavButton = lazy(async () => ({ default: (await import('./NavButton')).NavButton }))

type Props = {
  title: string
  /** The way out of a page that is no route of its own. */
  onClose?: () => void
}

/** Stands in for a screen that is not built yet, and lets the learner go back. */
export function ComingSoon({ title, onClose }: Props) {
  const router = useRouter()
  const { top, bottom } = useSafeAreaInsets()
  const goBack = () => (router.canGoBack() ? router.back() : router.replace('/'))
  return (
    <View style={[styles.screen, { paddingTop: top + spacing[16], paddingBottom: bottom + spacing[64] }]}>
      <Suspense>
        <TopNavBar title={title} left={<NavButton icon="close" variant="overlay" onPress={onClose ?? goBack} />} />
      </Suspense>
      <View style={styles.body}>
        <AppText variant="bodyTextL" style={[styles.note, textStyles.secondary]}>
          This screen is still being built.
        </AppText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.subtle },
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: grid.margin },
  note: { textAlign: 'center' },
})

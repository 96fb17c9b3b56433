import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppText } from '@/design/AppText'
import { BottomFadeAction } from '@/design/BottomFadeAction'
import { NavButton } from '@/design/NavButton'
import { Screen } from '@/design/Screen'
import { screenStyles, spacing, tabletStyles, textStyles } from '@/design/tokens'

const FADE_HEIGHT = 120

/** Every screen of the settings: groups of rows under a title. */
export function SettingsPage({ title, children }: { title: string; children: ReactNode }) {
  const router = useRouter()
  const { bottom } = useSafeAreaInsets()
  return (
    <Screen title={title} left={<NavButton icon="chevronLeft" variant="overlay" onPress={() => router.back()} />}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[screenStyles.scrollContent, styles.groups, { paddingBottom: bottom + spacing[40] }]}
      >
        {children}
      </ScrollView>
      <BottomFadeAction fadeHeight={FADE_HEIGHT} />
    </Screen>
  )
}

export function SettingsGroup({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View style={[tabletStyles.contentColumn, styles.rows]}>
      {title && (
        <AppText role="heading" variant="headingXs" style={textStyles.secondary}>
          {title}
        </AppText>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  groups: { gap: spacing[24] },
  rows: { gap: spacing[8] },
})

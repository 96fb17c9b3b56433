import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ScreenData } from '@/core/createReader'
import { BottomFadeAction } from '@/design/layout/BottomFadeAction'
import { Screen } from '@/design/layout/Screen'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { WhenLoaded } from '@/design/loading/WhenLoaded'
import { AppText } from '@/design/text/AppText'
import { screenStyles, spacing, tabletStyles, textStyles } from '@/design/tokens'

const FADE_HEIGHT = 120

type SettingsPageProps = {
  title: string
  /** The settings. Until they have loaded, a skeleton replaces the rows, so that no default looks like a choice. */
  data?: ScreenData
  children: ReactNode
}

/** The layout of every settings screen: groups of rows under a title. */
export function SettingsPage({ title, data, children }: SettingsPageProps) {
  const router = useRouter()
  const { bottom } = useSafeAreaInsets()
  return (
    <Screen title={title} onBack={router.back}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        // By default, the first tap while the keyboard is open only closes it. This also affects taps in a sheet that
        // is rendered inside this view.
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[screenStyles.scrollContent, styles.groups, { paddingBottom: bottom + spacing[40] }]}
      >
        {data ? (
          <WhenLoaded data={data} skeleton={<SettingsSkeleton />}>
            {children}
          </WhenLoaded>
        ) : (
          children
        )}
      </ScrollView>
      <BottomFadeAction fadeHeight={FADE_HEIGHT} />
    </Screen>
  )
}

function SettingsSkeleton() {
  return (
    <SkeletonGroup style={[tabletStyles.contentColumn, styles.rows]}>
      {[1, 2, 3].map((row) => (
        <SkeletonBar key={row} height={spacing[64]} />
      ))}
    </SkeletonGroup>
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

import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { loadFaces } from '@/platform/fonts'
import { StatusBar } from '@/platform/StatusBar'
import { unreachableIf } from '@/platform/unreachableIf'
import { AppStatusBanner } from './AppStatusBanner'
import { classicColors } from './controls/colors'
import { Ionicons } from './controls/icons/Ionicons'
import { ModalPortal, useHasModal } from './controls/modals'
import { ToastPortal } from './controls/ToastPortal'
import { PlanLoadingPortal } from './plan-loading/PlanLoadingPortal'
import { SessionTransition } from './session/SessionTransition'
import { VocabModal } from './words/VocabModal'

// What the first screen is made of. Each would be asked for only once the one around it is there.
for (const load of [
  () => import('./tabs/AuthenticatedLayout'),
  () => import('./tabs/MainTabs'),
  () => import('./home/HomeScreen'),
])
  load().catch(() => {}) // whoever needs it tries again
loadFaces('Lexend-Medium', 'Lexend-SemiBold', 'Lexend-Bold')
Ionicons.loadFont().catch(() => {})

/**
 * What the classic screens live in, and what may cover them. Screens stand inside the safe area. Nobody else loads it:
 * classic overlays belong here.
 */
export function ClassicFrame({ children }: { children: ReactNode }) {
  return (
    <View style={styles.frame}>
      <StatusBar style="dark" />
      <View {...unreachableIf(useHasModal())} style={styles.screens}>
        <AppStatusBanner />
        <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.screens}>
          {children}
        </SafeAreaView>
      </View>
      <ModalPortal />
      <VocabModal />
      <SessionTransition />
      <PlanLoadingPortal />
      <ToastPortal />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: classicColors.white },
  screens: { flex: 1 },
})

import { usePathname } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { loadFaces } from '@/platform/text/fonts'
import { AppStatusBanner } from './AppStatusBanner'
import { classicColors } from './controls/colors'
import { Ionicons } from './controls/icons/Ionicons'
import { ModalPortal, useHasModal } from './controls/modals'
import { ToastPortal } from './controls/ToastPortal'
import { PlanLoadingPortal } from './plan-loading/PlanLoadingPortal'
import { SessionTransition } from './session/SessionTransition'
import { VocabModal } from './words/VocabModal'

// Load the code of the first screens in advance. Otherwise each would be requested only after its parent has
// rendered.
for (const load of [
  () => import('./tabs/AuthenticatedLayout'),
  () => import('./tabs/MainTabs'),
  () => import('./home/HomeScreen'),
])
  load().catch(() => {}) // loaded again when the screen is shown
loadFaces('Lexend-Medium', 'Lexend-SemiBold', 'Lexend-Bold')
Ionicons.loadFont().catch(() => {})

/** The screens on which the learner speaks. Nothing may cover them, because the microphone is open. */
const TALK_SCREENS = ['/session', '/chat', '/practice']

/**
 * Surrounds all classic screens: safe area, modals, toasts and other overlays. This file is only loaded for the
 * classic screens, so their overlays belong here.
 */
export function ClassicFrame({ children }: { children: ReactNode }) {
  const isTalking = TALK_SCREENS.includes(usePathname())
  return (
    <View style={styles.frame}>
      <View {...unreachableIf(useHasModal())} style={styles.screens}>
        <AppStatusBanner />
        <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.screens}>
          {children}
        </SafeAreaView>
      </View>
      <ModalPortal />
      <VocabModal />
      <SessionTransition />
      {!isTalking && <PlanLoadingPortal />}
      <ToastPortal />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1, backgroundColor: classicColors.white },
  screens: { flex: 1 },
})

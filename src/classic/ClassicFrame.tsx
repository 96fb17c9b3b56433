import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { AppStatusBanner } from './AppStatusBanner'
import { ModalPortal } from './controls/modals'

/** What the classic screens live in. Nobody else loads it: classic providers and overlays belong here. */
export function ClassicFrame({ children }: { children: ReactNode }) {
  return (
    <BottomSheetModalProvider>
      <View style={{ flex: 1 }}>
        <AppStatusBanner />
        <SafeAreaView edges={['bottom', 'left', 'right']} style={{ flex: 1 }}>
          {children}
        </SafeAreaView>
      </View>
      <ModalPortal />
    </BottomSheetModalProvider>
  )
}

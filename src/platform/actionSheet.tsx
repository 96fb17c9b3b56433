import { ActionSheetProvider } from '@expo/react-native-action-sheet'
import { type ComponentRef, createRef, type ReactNode } from 'react'

export type ActionSheetOptions = { options: string[]; cancelButtonIndex: number; destructiveButtonIndex?: number }

/** Used where the platform has no action sheet of its own. */
const look = {
  useModal: true,
  textStyle: { fontFamily: 'Lexend-Regular' },
  containerStyle: { borderTopLeftRadius: 28, borderTopRightRadius: 28, paddingTop: 12, paddingBottom: 28 },
}

const provider = createRef<ComponentRef<typeof ActionSheetProvider>>()

/** Lets `showActionSheet` work everywhere in the app. Render it once, around all screens. */
export function ActionSheetHost({ children }: { children: ReactNode }) {
  return (
    <ActionSheetProvider ref={provider} useNativeDriver>
      {/* biome-ignore lint/complexity/noUselessFragments: the provider throws unless it has exactly one child. */}
      <>{children}</>
    </ActionSheetProvider>
  )
}

/** Resolves with the index of the chosen option. Closing the sheet counts as `cancelButtonIndex`. */
export function showActionSheet(options: ActionSheetOptions) {
  return new Promise<number>((resolve) => {
    provider.current?.showActionSheetWithOptions({ ...look, ...options }, (index) =>
      resolve(index ?? options.cancelButtonIndex),
    )
  })
}

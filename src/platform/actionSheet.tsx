import { ActionSheetProvider } from '@expo/react-native-action-sheet'
import { type ComponentRef, createRef, type ReactNode } from 'react'

type ActionSheetOptions = { options: string[]; cancelButtonIndex: number; destructiveButtonIndex?: number }

const provider = createRef<ComponentRef<typeof ActionSheetProvider>>()

/** Stands once around the app. */
export function ActionSheetHost({ children }: { children: ReactNode }) {
  return (
    <ActionSheetProvider ref={provider} useNativeDriver>
      {children}
    </ActionSheetProvider>
  )
}

/** Settles with the index of the learner's choice; closing the sheet is the choice of cancel. */
export function showActionSheet(options: ActionSheetOptions) {
  return new Promise<number>((resolve) => {
    provider.current?.showActionSheetWithOptions({ ...options, useModal: true }, (index) =>
      resolve(index ?? options.cancelButtonIndex),
    )
  })
}

import { ActionSheetProvider, type ActionSheetOptions as LibraryOptions } from '@expo/react-native-action-sheet'
import { type ComponentRef, createRef, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { create } from 'zustand'
import { useScreenChange } from '../screens/useScreenChange'

export type ActionSheetOptions = { options: string[]; cancelButtonIndex: number; destructiveButtonIndex?: number }

/** Used where the platform has no action sheet of its own. */
const look = {
  useModal: true,
  textStyle: { fontFamily: 'Lexend-Regular' },
  containerStyle: { borderTopLeftRadius: 28, borderTopRightRadius: 28, paddingTop: 12, paddingBottom: 28 },
}

const provider = createRef<ComponentRef<typeof ActionSheetProvider>>()

/** `cancel` is set while a sheet is open. */
const useOpenSheet = create<{ cancel?: () => void }>(() => ({}))

/**
 * Lets `showActionSheet` work everywhere in the app. Render it once, around all screens. The sheet closes when another
 * screen opens, for example because of a link.
 */
export function ActionSheetHost({ children }: { children: ReactNode }) {
  const { cancel } = useOpenSheet()
  const [sheetKey, setSheetKey] = useState(0)
  useScreenChange(cancel !== undefined, () => {
    cancel?.()
    setSheetKey(sheetKey + 1) // removes the sheet, which the library can't close
  })
  return (
    <>
      {children}
      <View style={styles.host}>
        <ActionSheetProvider key={sheetKey} ref={provider} useNativeDriver>
          {/* biome-ignore lint/complexity/noUselessFragments: the provider throws unless it has exactly one child. */}
          <></>
        </ActionSheetProvider>
      </View>
    </>
  )
}

/** Resolves with the index of the chosen option. Closing the sheet counts as `cancelButtonIndex`. */
export function showActionSheet(options: ActionSheetOptions) {
  return new Promise<number>((resolve) => {
    const sheet: LibraryOptions = { ...look, ...options }
    const finish = (index = options.cancelButtonIndex) => {
      useOpenSheet.setState({ cancel: undefined })
      resolve(index)
    }
    useOpenSheet.setState({
      cancel() {
        // After its removal, the sheet would still receive Android's Back button once. Without this index, it ignores
        // the button.
        sheet.cancelButtonIndex = undefined
        finish()
      },
    })
    provider.current?.showActionSheetWithOptions(sheet, finish)
  })
}

const styles = StyleSheet.create({ host: { position: 'absolute' } })

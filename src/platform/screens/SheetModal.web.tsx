import type { ComponentProps } from 'react'
import { Modal, StyleSheet, View } from 'react-native'

/** The platform's modal, in which a sheet slides up. */
export function SheetModal({ children, ...props }: ComponentProps<typeof Modal>) {
  return (
    <Modal {...props}>
      {/* `Modal` focuses the first element that can have the focus. Without this one, that could be the button that
          confirms a deletion, and a second press of Enter would delete. */}
      <View tabIndex={-1} style={styles.focusStart} />
      {children}
    </Modal>
  )
}

const styles = StyleSheet.create({ focusStart: { outlineWidth: 0 } })

import { useIsFocused } from 'expo-router'
import type { ComponentType, ReactNode } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'

const Layer: ComponentType<ViewProps & { inert?: boolean }> = View

/** A browser still draws a screen under another one: neither the Tab key nor a screen reader may reach it there. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  return (
    <Layer inert={!isFocused} style={styles.layer}>
      {children}
    </Layer>
  )
}

const styles = StyleSheet.create({ layer: { flex: 1 } })

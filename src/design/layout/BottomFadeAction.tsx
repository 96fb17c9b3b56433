import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors, grid, spacing, tabletStyles } from '../tokens'

const CLEAR = 'rgba(250,249,247,0)'

type BottomFadeActionProps = {
  position?: 'bottom' | 'top'
  fadeHeight?: number
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A button or similar at the edge of a screen. Content that scrolls behind it fades out. */
export function BottomFadeAction({ position = 'bottom', fadeHeight = 160, children, style }: BottomFadeActionProps) {
  const insets = useSafeAreaInsets()
  const atTop = position === 'top'
  /**
   * Position at which the gradient becomes opaque: above the safe area, because an edge inside that area would show.
   */
  const opaqueFrom = atTop ? 1 : 1 - insets.bottom / fadeHeight
  return (
    <>
      <View style={[styles.edge, styles.fade, atTop ? styles.topFade : styles.bottom, { height: fadeHeight }]}>
        {/* A single gradient is too transparent to hide text. */}
        <Fade toTop={atTop} opaqueFrom={opaqueFrom} />
        <Fade toTop={atTop} opaqueFrom={opaqueFrom} />
      </View>
      <View
        style={[
          styles.edge,
          styles.action,
          atTop
            ? [styles.topAction, { paddingTop: insets.top + spacing[16] }]
            : [styles.bottom, { paddingBottom: insets.bottom + spacing[16] }],
          style,
        ]}
      >
        <View style={[tabletStyles.contentColumn, styles.column]}>{children}</View>
      </View>
    </>
  )
}

function Fade({ toTop, opaqueFrom }: { toTop: boolean; opaqueFrom: number }) {
  const solid = colors.background.subtle
  return (
    <LinearGradient
      colors={toTop ? [solid, CLEAR] : [CLEAR, solid]}
      locations={[0, opaqueFrom]}
      style={StyleSheet.absoluteFill}
    />
  )
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0 },
  bottom: { bottom: 0 },
  fade: { pointerEvents: 'none' },
  topFade: { top: 0, zIndex: 10 },
  topAction: { top: 0, zIndex: 20 },
  action: { alignItems: 'center', paddingHorizontal: grid.margin, pointerEvents: 'box-none' },
  column: { alignItems: 'center', pointerEvents: 'box-none' },
})

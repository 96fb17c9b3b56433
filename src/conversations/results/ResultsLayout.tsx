import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { useTitleVariant } from '@/design/text/useTitleVariant'
import { colors, grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { type ProgressWindow, progressIn } from './enterMotion'
import { ResultsAction } from './ResultsAction'
import { RiseIn } from './RiseIn'

const TITLE_WINDOW: ProgressWindow = [0.7, 0.86]
const FADE_WINDOW: ProgressWindow = [0.5, 0.7]

export type ResultsProps = {
  /** Progress of the entry animation, from 0 to 1. */
  enterProgress: SharedValue<number>
  bodyLine: string
  titleLine: string
  /** Without this function there is no button. */
  onContinue?: () => void
}

type Props = ResultsProps & {
  /** Height of the area with the button, without the safe area. */
  footerHeight: number
  children: ReactNode
}

/** Layout for the results of a conversation or a practice: a title, the content and a button. */
export function ResultsLayout({ enterProgress, bodyLine, titleLine, onContinue, footerHeight, children }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const isLow = useIsLowWindow()
  const paddingTop = insets.top + spacing[isLow ? 32 : 80]
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[styles.column, tabletStyles.contentColumn, { paddingTop }]}>
        <RiseIn progress={enterProgress} fadeWindow={TITLE_WINDOW} distance={24} style={styles.header}>
          <AppText variant="bodyLabelL" style={[textStyles.secondary, textStyles.centered]}>
            {bodyLine}
          </AppText>
          <AppText
            role="heading"
            variant={useTitleVariant(titleLine)}
            style={[textStyles.primary, textStyles.centered]}
          >
            {titleLine}
          </AppText>
        </RiseIn>
        {children}
      </View>
      <ResultsFade enterProgress={enterProgress} edge="bottom" height={footerHeight + insets.bottom} />
      {onContinue && (
        <ResultsAction enterProgress={enterProgress}>
          <Button onPress={onContinue}>{t('common.continue')}</Button>
        </ResultsAction>
      )}
    </View>
  )
}

const CLEAR = 'rgba(250, 249, 247, 0)'
const SOLID = colors.background.subtle
const FADES = {
  top: { colors: [SOLID, CLEAR] },
  // Opaque behind the button, so that no half line of text is visible below it.
  bottom: { colors: [CLEAR, SOLID], locations: [0, 0.6] },
} as const

type ResultsFadeProps = { enterProgress: SharedValue<number>; edge: keyof typeof FADES; height: number }

/** Fades scrolling content out at the top or the bottom edge. */
export function ResultsFade({ enterProgress, edge, height }: ResultsFadeProps) {
  const appearance = useAnimatedStyle(() => ({ opacity: progressIn(enterProgress.get(), FADE_WINDOW) }))
  return (
    <Animated.View pointerEvents="none" style={[styles.fade, { [edge]: 0, height }, appearance]}>
      <LinearGradient {...FADES[edge]} style={StyleSheet.absoluteFill} />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  column: { flex: 1, gap: spacing[24] },
  header: { gap: spacing[8], paddingHorizontal: grid.margin },
  fade: { position: 'absolute', left: 0, right: 0 },
})

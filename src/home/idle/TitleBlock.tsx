import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { colors, grid, spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { useIsLowWindow } from '@/design/useIsLowWindow'

/** How long the stage's texts take to change; the old one leaves while the new one comes. */
export const TEXT_TRANSITION_MS = 220

const LONG_TITLE = 40

/** A small line over a large one. */
export function TitleBlock({ meta, title }: { meta: string; title: string }) {
  // A long title would push the button out of a low window.
  const isTight = useIsLowWindow() && title.length > LONG_TITLE
  return (
    <View style={styles.block}>
      <AppText variant="bodyLabelM" style={styles.meta}>
        {meta}
      </AppText>
      <AppText variant={isTight ? 'headingM' : 'headingXl'} role="heading" style={styles.title}>
        {title}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: spacing[8], paddingHorizontal: grid.margin, paddingTop: spacing[16] },
  meta: { color: colors.content.secondary, lineHeight: typeScale.bodyTextM.lineHeight },
  title: { color: colors.content.primary, textAlign: 'center' },
})

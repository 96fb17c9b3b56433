import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { Icon, type IconName } from '@/design/Icon'
import { colors, spacing } from '@/design/tokens'
import { FOOTER_ICON_SIZE } from '../footerMetrics'

/** An icon above a text. Without an icon its space stays empty, so that the text does not move. */
export function FooterLabel({ label, icon }: { label: string; icon?: IconName }) {
  return (
    <View pointerEvents="none" style={styles.label}>
      <View style={styles.icon}>
        {icon && <Icon name={icon} size={FOOTER_ICON_SIZE} color={colors.content.accent} />}
      </View>
      <AppText variant="bodyLabelM" style={styles.text}>
        {label}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { alignItems: 'center', gap: spacing[8] },
  icon: { width: FOOTER_ICON_SIZE, height: FOOTER_ICON_SIZE },
  text: { color: colors.content.accent, textAlign: 'center' },
})

import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '@/design/AppText'
import { Icon, type IconName } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, radius, spacing, textStyles } from '@/design/tokens'

export type StatCardProps = {
  value: string
  label: string
  iconName?: IconName
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** A card with one number, such as the duration of a conversation. */
export function StatCard({ value, label, iconName = 'bubbleCheck', onPress, style }: StatCardProps) {
  return (
    <PressableFeedback onPress={onPress} style={[styles.card, style]}>
      <AppText variant="headingL" numberOfLines={1} adjustsFontSizeToFit style={textStyles.primary}>
        {value}
      </AppText>
      <View style={styles.label}>
        <Icon name={iconName} size={16} color={colors.content.secondary} />
        <AppText
          variant="bodyLabelM"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[textStyles.secondary, styles.text]}
        >
          {label}
        </AppText>
      </View>
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({
  card: {
    width: 107,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[8],
    paddingVertical: spacing[16],
    paddingHorizontal: spacing[8],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.overlay,
  },
  label: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[4] },
  text: { flexShrink: 1 },
})

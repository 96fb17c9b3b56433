/*
 * Draws two tiles of equal width side by side, each with a value above its label. The values
 * arrive as finished strings from the learner level hook and are undefined until the statistics
 * have loaded. Until then, a tile shows a skeleton bar in place of its value, while its label is
 * already readable.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { SkeletonBar } from '@/design/loading/Skeleton'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { LearnerLevel } from './useLearnerLevel'

type Props = Pick<LearnerLevel, 'minutesSpeaking' | 'lifetimeConvos'> & { variant: 'headingXl' | 'headingL' }

/** Shows the total speaking time and the number of conversations. */
export function LifetimeStats({ minutesSpeaking, lifetimeConvos, variant }: Props) {
  const { t } = useLocalization()
  return (
    <View style={styles.row}>
      <Stat variant={variant} value={minutesSpeaking} label={t('progress.minutesSpeaking')} />
      <Stat variant={variant} value={lifetimeConvos} label={t('progress.lifetimeConvos')} />
    </View>
  )
}

/**
 * Only undefined means "still loading". A count of zero arrives as the string "0" and is shown
 * like any other value.
 */
type StatProps = Pick<Props, 'variant'> & { value: string | undefined; label: string }

function Stat({ variant, value, label }: StatProps) {
  // The placeholder's box is as high as one line of the chosen variant, so the tile keeps its
  // height when the value replaces the bar.
  return (
    <View style={styles.stat}>
      {value === undefined ? (
        <View style={[styles.awaited, { height: typeScale[variant].lineHeight }]}>
          <SkeletonBar width={64} height={24} color={primitive.blues[600]} />
        </View>
      ) : (
        <AppText variant={variant} style={textStyles.inverse}>
          {value}
        </AppText>
      )}
      <AppText variant="bodyLabelM" numberOfLines={2} adjustsFontSizeToFit style={styles.label}>
        {label}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: spacing[16] },
  stat: {
    flex: 1,
    alignItems: 'center',
    gap: spacing[8],
    paddingVertical: spacing[16],
    paddingHorizontal: spacing[8],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.inverse,
  },
  awaited: { justifyContent: 'center' },
  label: { maxWidth: '100%', color: colors.content['inverse-secondary'], textAlign: 'center' },
})

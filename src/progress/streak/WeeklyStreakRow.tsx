import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { StreakIcon } from '@/design/icons/StreakIcon'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing } from '@/design/tokens'
import type { getWeekDays } from './weekDays'

type WeeklyStreakRowProps = {
  days: ReturnType<typeof getWeekDays>
  /** Fades the days in, one after the other. */
  animate?: boolean
}

export function WeeklyStreakRow({ days, animate = false }: WeeklyStreakRowProps) {
  return (
    <View style={styles.row}>
      {days.map(({ label, active, isToday }, index) => (
        <Animated.View
          key={label}
          entering={animate ? FadeIn.delay(200 + 80 * index).duration(400) : undefined}
          style={styles.day}
        >
          {active ? <StreakIcon size={40} /> : <View style={styles.unlit} />}
          <AppText variant="bodyLabelS" style={[styles.label, isToday && styles.today]}>
            {label}
          </AppText>
        </Animated.View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // On the narrowest phones, the week extends slightly into the page's margins.
  row: { flexDirection: 'row', justifyContent: 'center', marginHorizontal: -spacing[8] },
  day: { flex: 1, maxWidth: 40 + spacing[8], alignItems: 'center', gap: spacing[8] },
  unlit: { width: 40, height: 40, borderRadius: radius.full, backgroundColor: primitive.blues[500] },
  // Only white is readable on blue at this size, so today is bold instead of coloured.
  label: { color: colors.content.inverse },
  today: { fontFamily: 'Lexend-Bold' },
})

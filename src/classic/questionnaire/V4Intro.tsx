/*
 * Shows a welcome title and then reveals three short texts below it on a timer. A hook counts how
 * many are visible, and each change of that count renders one more capsule. The page is centred
 * vertically, so a new capsule shifts everything above it, and the layout animations turn that
 * jump into a smooth movement.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeInDown, LinearTransition } from 'react-native-reanimated'
import { getLanguageConfig } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/icons/LanguageIcon'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

/**
 * Each delay counts from the previous change, so the capsules appear about 500, 1500 and 2500 ms
 * after the first render.
 */
const FIRST_CAPSULE_MS = 500
const NEXT_CAPSULE_MS = 1000
/**
 * Shared by the fade and the shift, so that they end together. It is shorter than
 * `NEXT_CAPSULE_MS`, which lets one movement finish before the next begins.
 */
const MOVE_MS = 500

/**
 * The order here is the order of appearance. `text` is both the translation key and the React key,
 * so it must be unique.
 */
const CAPSULES = [
  { text: 'onboarding.v4Intro.personalizedJourneys', color: classicColors.primary },
  { text: 'onboarding.v4Intro.remembersWhatYouLearn', color: classicColors.pink },
  { text: 'onboarding.v4Intro.adaptivePace', color: classicColors.yellow },
] as const

/**
 * Welcomes a learner whose account is older than the plans. The advantages of a plan appear one after the other, and
 * the title moves up to make room.
 */
export function V4Intro({ language }: { language: string }) {
  // In browsers, a `layout` animation runs only if its view renders again, and the React Compiler would prevent that.
  'use no memo'
  const { t } = useLocalization()
  const iconSize = scaledFontSize(30)
  // Grows from 0 to 3. The slice below only gets longer, so capsules that are already shown keep
  // their keys and move, while the new one alone plays its `entering` animation.
  const visibleCount = useVisibleCapsuleCount()
  return (
    <View style={styles.page}>
      <Animated.View layout={LinearTransition.duration(MOVE_MS)}>
        <View style={styles.welcome}>
          <LanguageIcon
            iconSvg={getLanguageConfig(language)?.icon_svg}
            language={language}
            width={iconSize}
            height={iconSize}
          />
          <StyledText type="button">{t('onboarding.v4Intro.welcome.title')}</StyledText>
        </View>
        <StyledText type="brimo" style={styles.brand}>
          {t('onboarding.v4Intro.welcome.brand')}
        </StyledText>
      </Animated.View>
      {CAPSULES.slice(0, visibleCount).map(({ text, color }, index) => (
        <Animated.View
          key={text}
          entering={FadeInDown.duration(MOVE_MS)}
          layout={LinearTransition.duration(MOVE_MS)}
          style={[styles.capsule, index === 0 && styles.first]}
        >
          <View style={[styles.dot, { backgroundColor: color }]} />
          <StyledText type="small" style={styles.text}>
            {t(text)}
          </StyledText>
        </Animated.View>
      ))}
    </View>
  )
}

/**
 * Counts up to the number of capsules, one timer at a time. Each timer raises the count, which
 * runs the effect again and starts the next timer.
 */
function useVisibleCapsuleCount() {
  const [visibleCount, setVisibleCount] = useState(0)
  useEffect(() => {
    // Ends the chain: at 3 no further timer is started.
    if (visibleCount === CAPSULES.length) return
    const timer = setTimeout(
      () => setVisibleCount(visibleCount + 1),
      visibleCount === 0 ? FIRST_CAPSULE_MS : NEXT_CAPSULE_MS,
    )
    // Cancels the pending timer if the learner continues before all capsules are visible.
    return () => clearTimeout(timer)
  }, [visibleCount])
  return visibleCount
}

/**
 * The margin of `first` adds to the `gap` of the page, so the title is 48 + 16 = 64 above the
 * first capsule, and the capsules are 16 apart.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 20 },
  welcome: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  brand: { textAlign: 'center' },
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
  first: { marginTop: 48 },
  dot: { width: 16, height: 16, borderRadius: 8 },
  text: { flexShrink: 1 },
})

/*
 * Renders the row above the home content from the language and streak stores, so it follows their
 * changes without any props. Without an active language, the buttons for language and level are
 * left out, and the streak keeps its place at the right. All three buttons share `HeaderButton`,
 * which handles the press and the navigation.
 */
import { type Href, useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { getLanguageConfig } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/icons/LanguageIcon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { StreakIcon } from '../controls/icons/StreakIcon'
import { StyledText } from '../controls/StyledText'

/** Shows the language, level and streak. Each of them opens its own screen. */
export function HomeHeader() {
  const { t, getLocalizedLanguageName } = useLocalization()
  // Language and level come from this one record, so their buttons appear and disappear together.
  const activeLanguage = useUserActiveLanguage()
  // The `key` on `LanguageIcon` makes React mount a new icon when the language changes, so no
  // state of the previous icon carries over.
  return (
    <View style={styles.header}>
      {activeLanguage && (
        <>
          <HeaderButton href="/language" label={getLocalizedLanguageName(activeLanguage.language)}>
            <LanguageIcon
              key={activeLanguage.language}
              iconSvg={getLanguageConfig(activeLanguage.language)?.icon_svg}
              language={activeLanguage.language}
              width={36}
              height={36}
            />
            <Ionicons name="chevron-down" size={15} />
          </HeaderButton>
          <HeaderButton href="/level">
            <StyledText type="bold">{t('settings.level.display', { level: activeLanguage.level })}</StyledText>
            <Ionicons name="chevron-down" size={15} />
          </HeaderButton>
        </>
      )}
      <StreakBadge />
    </View>
  )
}

/**
 * `label` is optional because the level button has a visible text that can be read out. The
 * language button shows only icons and needs one.
 */
type HeaderButtonProps = { href: Href; label?: string; children: ReactNode }

function HeaderButton({ href, label, children }: HeaderButtonProps) {
  const router = useRouter()
  return (
    <PressableFeedback aria-label={label} onPress={() => router.navigate(href)} style={styles.button}>
      {children}
    </PressableFeedback>
  )
}

function StreakBadge() {
  const { t } = useLocalization()
  // Null means that there is no number to show: the badge then has only its icon, and the label
  // only its title. The checks test for null and not for falsy values, so a streak of 0 is
  // displayed as 0.
  const { streak, hasPracticedToday } = useUserStreakStore()
  return (
    <View style={styles.right}>
      <HeaderButton href="/streak" label={`${t('progress.streak.title')} ${streak ?? ''}`}>
        <View style={styles.badge}>
          <StreakIcon lit={hasPracticedToday} width={15} />
          {streak !== null && <StyledText type="bold">{streak}</StyledText>}
        </View>
      </HeaderButton>
    </View>
  )
}

/**
 * `right` takes the remaining width and aligns the badge to its end, with or without the other
 * buttons. `minHeight` keeps the row at least 48 high even if the badge stands alone.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    width: '100%',
    maxWidth: 560,
    minHeight: 48,
    alignSelf: 'center',
    paddingHorizontal: 24,
  },
  button: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  right: { flex: 1, alignItems: 'flex-end' },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 9999,
    backgroundColor: classicColors['light-grey'],
  },
})

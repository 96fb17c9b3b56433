/*
 * Draws the tab bar and defines the list of tabs behind it. `MainTabs` registers its triggers from
 * the same `TABS`, and each button finds its trigger by name, so the bar works only inside that
 * navigator. The name also selects the icon and the label text, which ties all the parts of a tab
 * together.
 */
import { useTabTrigger } from 'expo-router/ui'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { LearnIcon } from '../controls/icons/LearnIcon'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { StyledText } from '../controls/StyledText'
import { PressInFeedback } from './PressInFeedback'

const ICON_SIZE = 40
const icon = { width: ICON_SIZE, height: ICON_SIZE, color: 'black' }

/**
 * The order here is the order in the bar. `as const` keeps the names as literal types, so a new
 * tab without an entry in `ICONS` does not compile.
 */
export const TABS = [
  { name: 'speak', href: '/(authenticated)/(tabs)' },
  { name: 'vocab', href: '/(authenticated)/(tabs)/vocab' },
  { name: 'progress', href: '/(authenticated)/(tabs)/progress' },
] as const

type Tab = (typeof TABS)[number]['name']

/**
 * These elements are created once and reused in each render. The vocab badge still updates,
 * because `VocabIconWithCount` subscribes to the store itself.
 */
const ICONS: Record<Tab, ReactNode> = {
  speak: <LearnIcon {...icon} />,
  vocab: <VocabIconWithCount />,
  progress: <Ionicons name="analytics" size={ICON_SIZE} color="black" />,
}

export function CustomTabBar() {
  return (
    <View role="tablist" style={styles.bar}>
      {TABS.map(({ name }) => (
        <TabButton key={name} name={name} />
      ))}
    </View>
  )
}

/**
 * `PressInFeedback` vibrates when the touch begins, so the active tab also gives feedback,
 * although `open` then does nothing. Its default role is button, which the `role` passed here
 * replaces.
 */
function TabButton({ name }: { name: Tab }) {
  const { t } = useLocalization()
  const { triggerProps, switchTab } = useTabTrigger({ name })
  const { isFocused } = triggerProps
  // Calls `switchTab` itself, because the router's `onPress` does not work with the Enter key.
  const open = () => !isFocused && switchTab(name, {})
  return (
    <PressInFeedback role="tab" aria-selected={isFocused} onPress={open} style={styles.tab}>
      <View style={[styles.icon, !isFocused && styles.unfocused]}>{ICONS[name]}</View>
      <StyledText type="label" style={!isFocused && styles.unfocused}>
        {t(name)}
      </StyledText>
    </PressInFeedback>
  )
}

/** The badge shows how many words are not mastered yet. */
function VocabIconWithCount() {
  // The selector returns a number, so changes in the store that leave the count alone cause no new
  // render. With 12 words of which 9 are mastered, the badge shows 3; at 0 there is no badge.
  const count = useUserVocabStore(({ vocab }) => vocab.filter(({ mastered }) => !mastered).length)
  return (
    <View>
      <VocabIcon {...icon} />
      {count > 0 && (
        <View style={styles.badge}>
          <StyledText type="badge" color="white">
            {count}
          </StyledText>
        </View>
      )}
    </View>
  )
}

/**
 * The badge is positioned absolutely, so a wide number covers more of the icon without moving it
 * or its label.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', padding: 4, backgroundColor: classicColors.white },
  tab: { flex: 1, alignItems: 'center' },
  icon: { height: ICON_SIZE, justifyContent: 'center' },
  unfocused: { opacity: 0.5 },
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 2,
    minWidth: 16,
    alignItems: 'center',
    padding: 3,
    borderRadius: 9999,
    backgroundColor: classicColors.primary,
  },
})

/*
 * Lists the target languages in a bottom sheet, above a footer that leads to the settings. The
 * parent owns the sheet's ref, which the close button, the footer and `useChooseLanguage` share. A
 * press on a language goes to `choose`, and `addedLanguage` from the same hook feeds back into the
 * order and selection of the rows. The footer reports its height, which becomes the list's bottom
 * padding, so that the last row can scroll clear of it.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useRouter } from 'expo-router'
import { type RefObject, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { pinUserLanguagesFirst } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { FlagIndicator } from '@/design/icons/FlagIndicator'
import { Icon } from '@/design/icons/Icon'
import { LANGUAGE_LIST_GAP, LanguageListItem } from '@/design/layout/LanguageListItem'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AppText } from '@/design/text/AppText'
import { colors, grid, radius, spacing, textStyles } from '@/design/tokens'
import { useChooseLanguage } from './useChooseLanguage'

/** Used until the footer has been measured. */
const FOOTER_HEIGHT = 220

/**
 * The ref is null while no sheet is mounted, so its users call it with `?.`.
 */
type Sheet = RefObject<BottomSheetHandle | null>

/** The sheet in which the learner switches to another language or adds one. It also opens the settings. */
export function LearningSheet({ ref }: { ref: Sheet }) {
  const { t, getLocalizedLanguageName, targetLanguages } = useLocalization()
  const { top, bottom } = useSafeAreaInsets()
  // The estimate adds the bottom inset because the footer's own padding contains it: an inset of
  // 34 gives 254. The measured height replaces the whole sum and already includes the inset, so
  // don't add it again.
  const [footerHeight, setFooterHeight] = useState(FOOTER_HEIGHT + bottom)
  const userLanguages = useUserLanguagesStore((store) => store.userLanguages)
  const active = useUserActiveLanguage()?.language
  const { addedLanguage, choose } = useChooseLanguage(ref)
  // An added language takes precedence over the active one. If Spanish is active and French is
  // added, `chosen` is French, which decides the order and the stacking, while both rows are drawn
  // as selected.
  const chosen = addedLanguage ?? active
  // Rows are keyed by `id`, so when a new choice reorders this list, they stay mounted and
  // `LinearTransition` moves them to their new places.
  const languages = pinUserLanguagesFirst(targetLanguages, userLanguages, chosen)
  // `name` identifies a language here: it is compared with the stored `language` and passed to
  // `choose`. The localized name is for display only. A language that the learner doesn't have yet
  // finds no entry, so its level is undefined.
  return (
    <BottomSheet
      ref={ref}
      scrollable
      maxHeightRatio={1}
      header={
        <BottomSheetHeader
          title={t('new.language.change.title')}
          align="center"
          onClose={() => ref.current?.dismiss()}
        />
      }
      headerStyle={{ paddingTop: top }}
      footer={<Footer sheet={ref} onHeight={setFooterHeight} />}
      footerStyle={styles.transparent}
      contentContainerStyle={[styles.list, { paddingBottom: footerHeight }]}
    >
      {languages.map(({ id, name, icon_svg }) => (
        // The selected language moves to the top, above the others.
        <Animated.View key={id} layout={LinearTransition} style={{ zIndex: name === chosen ? 1 : 0 }}>
          <LanguageListItem
            selected={name === active || name === addedLanguage}
            flag={<FlagIndicator iconSvg={icon_svg} language={name} />}
            level={userLanguages.find(({ language }) => language === name)?.level}
            onPress={() => choose(name)}
          >
            {getLocalizedLanguageName(name)}
          </LanguageListItem>
        </Animated.View>
      ))}
    </BottomSheet>
  )
}

/**
 * Runs `onHeight` on each layout change, so the list's padding also follows when, for example, a
 * longer translation wraps the note onto another line.
 */
function Footer({ sheet, onHeight }: { sheet: Sheet; onHeight: (height: number) => void }) {
  const { t } = useLocalization()
  const router = useRouter()
  const { bottom } = useSafeAreaInsets()

  async function openSettings() {
    // Navigation waits until the dismissal has resolved. If no sheet is mounted, there is nothing
    // to wait for and the settings open anyway.
    await sheet.current?.dismiss()
    router.navigate('/new/settings')
  }
  // The wrapper and the gradient let touches through, so rows that show under the fade can still
  // be pressed and scrolled. The opaque part below takes its own touches.
  return (
    <View pointerEvents="box-none" onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}>
      <LinearGradient colors={['rgba(255,255,255,0)', colors.background.default]} style={styles.fade} />
      <View style={[styles.footer, { paddingBottom: bottom + spacing[24] }]}>
        <AppText variant="bodyTextM" style={[textStyles.secondary, styles.note]}>
          {t('new.language.change.note')}
        </AppText>
        <PressableFeedback onPress={openSettings} style={styles.settings}>
          <AppText variant="headingM" style={[textStyles.primary, styles.label]}>
            {t('new.settings.title')}
          </AppText>
          <Icon name="chevronRight" color={colors.content.primary} />
        </PressableFeedback>
      </View>
    </View>
  )
}

/**
 * The sheet's footer container is transparent so that the list shows through the gradient. The
 * opaque background belongs to `footer` and has the colour in which the gradient ends, so no edge
 * is visible between them.
 */
const styles = StyleSheet.create({
  list: { gap: LANGUAGE_LIST_GAP, paddingTop: spacing[8] },
  transparent: { backgroundColor: 'transparent' },
  fade: { height: 40, pointerEvents: 'none' },
  footer: {
    gap: spacing[16],
    paddingTop: spacing[8],
    paddingHorizontal: grid.margin,
    backgroundColor: colors.background.default,
  },
  // A whole number, because the sheet rounds the footer's position. Otherwise there would be a gap below the footer.
  note: { lineHeight: 22, textAlign: 'center' },
  settings: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    height: spacing[64],
    paddingHorizontal: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.background.subtle,
  },
  label: { flex: 1 },
})

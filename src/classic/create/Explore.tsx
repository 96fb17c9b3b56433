/*
 * Shows the library for the mode in the route and lets the learner pick a preset topic or go to
 * the custom form. `useLibrary` loads the items by language and mode, and its result decides
 * between skeleton, grid and failure. Picking an item opens its card in a modal, and analytics
 * events record the selection, the dismissal and the switch to the custom form.
 */
import { useLocalSearchParams, useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { useLocalization } from '@/core/texts/useLocalization'
import { Failure } from '@/design/loading/Failure'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { TEXT_SCALE } from '@/design/type'
import { analytics } from '@/platform/services/analytics'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { SkeletonBlock } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { useSafeModal } from '../controls/useSafeModal'
import { LibraryGrid } from './LibraryGrid'
import { type LibraryItem, LibraryItemCard } from './LibraryItemCard'

/** The library of lessons or roleplays, and a link to the form for a topic of the learner's choice. */
export function Explore() {
  const { t } = useLocalization()
  const params = useLocalSearchParams<{ mode: string }>()
  // Narrows the free text of the route to a known mode. An unknown or missing value becomes a
  // lesson, so text keys and the category lookup below always get a valid mode.
  const mode = params.mode === CHAT_TYPES.ROLEPLAY ? CHAT_TYPES.ROLEPLAY : CHAT_TYPES.LESSON
  const { items, isPending, tryAgain } = useLibrary(mode)
  const { showSafeModal } = useSafeModal()

  function showItem(item: LibraryItem) {
    const report = (event: string) => analytics.capture(event, { mode, library_id: item.id, title: item.title })
    // Shared by both ways to dismiss the card, so they count as the same event. The card's own
    // dismissal must also call `close`, while the backdrop handler only reports.
    const reportDismissal = () => report('chat_setup_preset_topic_dismissed')
    report('chat_setup_preset_topic_selected')
    showSafeModal(
      (close) => (
        <LibraryItemCard
          item={item}
          onDismiss={() => {
            reportDismissal()
            close()
          }}
        />
      ),
      { onBackdropPress: reportDismissal },
    )
  }

  // While the request is pending, the skeleton stands in for banner and grid together. After a
  // failure the banner still appears above the retry, so a custom topic can be started without the
  // library.
  return (
    <View style={styles.screen}>
      <PageTitle left={<BackButton />}>{t(`speak.${mode}.explore.title`)}</PageTitle>
      {isPending ? <SkeletonBlock layout={SKELETON} /> : <CustomAction mode={mode} />}
      {items && <LibraryGrid mode={mode} items={items} onSelect={showItem} />}
      {!isPending && !items && <Failure onRetry={tryAgain} />}
    </View>
  )
}

/**
 * Loads through the localization functions, so the titles come in the learner's native language.
 */
function useLibrary(mode: ChatType) {
  const { nativeLanguage, getLocalizedRoleplays, getLocalizedLessons } = useLocalization()
  // Language and mode are both in the key, because each pair has different items; without one of
  // them, switching would show the wrong cached list.
  const { data, ...requestState } = useScreenQuery({
    queryKey: queryKeys.chatLibrary(nativeLanguage, mode),
    queryFn: (): Promise<LibraryItem[]> =>
      mode === CHAT_TYPES.ROLEPLAY ? getLocalizedRoleplays() : getLocalizedLessons(),
    meta: { failure: `[localization] Failed to load ${mode}s` },
  })
  // `items` is undefined until data has arrived, which the screen uses to tell a failure from an
  // empty library: an empty array still renders the grid.
  return { items: data, ...requestState }
}

function CustomAction({ mode }: { mode: ChatType }) {
  const { t } = useLocalization()
  const router = useRouter()
  // The mode is passed on in the route, where the custom form reads it to choose its fields.
  const open = () => {
    analytics.capture('chat_setup_custom_selected', { mode })
    router.navigate({ pathname: '/create/custom', params: { mode } })
  }
  return (
    <PressableFeedback onPress={open} style={styles.banner}>
      <View style={styles.bannerTexts}>
        <StyledText type="smallTitle" color="white">
          {t(`speak.${mode}.custom.title`)}
        </StyledText>
        <StyledText type="small" color="white">
          {t(`speak.${mode}.custom.description`)}
        </StyledText>
      </View>
      <View style={styles.start}>
        <StyledText type="bold" color="primary">
          {t('common.start')}
        </StyledText>
      </View>
    </PressableFeedback>
  )
}

/**
 * Imitates the loaded screen to limit the jump when it appears: two bars, then five rows of two
 * blocks, each 100 high like the minimum height of a library card. The inner `as const` is needed
 * because the callback's result would otherwise widen 'columns' to a string.
 */
const SKELETON = [
  { type: 'bar', height: 50, width: '100%', marginBottom: 10 },
  { type: 'bar', height: 125, width: '100%', marginBottom: 50 },
  ...Array.from({ length: 5 }, () => ({ type: 'columns', columns: 2, height: 100 }) as const),
] as const

const styles = StyleSheet.create({
  screen: { flex: 1, width: '100%', maxWidth: 768, alignSelf: 'center', gap: 16, paddingTop: 8, paddingHorizontal: 16 },
  banner: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 16,
    padding: 20,
    borderRadius: 24,
    backgroundColor: classicColors.primary,
  },
  // The button wraps below the texts if they would become narrower than a long word.
  bannerTexts: { flex: 1, minWidth: scaledFontSize(130) * TEXT_SCALE, gap: 4 },
  start: { paddingHorizontal: 20, paddingVertical: 10, borderRadius: 9999, backgroundColor: classicColors.white },
})

import { useLocalSearchParams, useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import type { LessonLibraryItem, RoleplayLibraryItem } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { Failure } from '@/design/Failure'
import { PressableFeedback } from '@/design/PressableFeedback'
import { TEXT_SCALE } from '@/design/type'
import { analytics } from '@/platform/analytics'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { SkeletonBlock } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { useSafeModal } from '../controls/useSafeModal'
import { LESSON_LIBRARY_CATEGORIES, ROLEPLAY_LIBRARY_CATEGORIES } from './categories'
import { LibraryGrid, type LibraryItem } from './LibraryGrid'
import { LessonCard, RoleplayCard } from './LibraryItemCards'

/** The library of lessons or roleplays, and a link to the form for a topic of the learner's choice. */
export function Explore() {
  const { t } = useLocalization()
  const { mode } = useLocalSearchParams<{ mode: string }>()
  const isRoleplay = mode === CHAT_TYPES.ROLEPLAY
  return (
    <View style={styles.screen}>
      <PageTitle left={<BackButton />}>
        {t(isRoleplay ? 'speak.roleplay.explore.title' : 'speak.lesson.explore.title')}
      </PageTitle>
      {isRoleplay ? <Roleplays /> : <Lessons />}
    </View>
  )
}

function Roleplays() {
  const { getLocalizedRoleplays } = useLocalization()
  const showItem = useItemModal<RoleplayLibraryItem>(CHAT_TYPES.ROLEPLAY, (item, onDismiss) => (
    <RoleplayCard roleplay={item} onDismiss={onDismiss} />
  ))
  return (
    <Library
      mode={CHAT_TYPES.ROLEPLAY}
      loadItems={getLocalizedRoleplays}
      categories={ROLEPLAY_LIBRARY_CATEGORIES}
      onSelect={showItem}
    />
  )
}

function Lessons() {
  const { getLocalizedLessons } = useLocalization()
  const showItem = useItemModal<LessonLibraryItem>(CHAT_TYPES.LESSON, (item, onDismiss) => (
    <LessonCard lesson={item} onDismiss={onDismiss} />
  ))
  return (
    <Library
      mode={CHAT_TYPES.LESSON}
      loadItems={getLocalizedLessons}
      categories={LESSON_LIBRARY_CATEGORIES}
      onSelect={showItem}
    />
  )
}

type LibraryProps<Item> = {
  mode: ChatType
  loadItems: () => Promise<Item[]>
  categories: string[]
  onSelect: (item: Item) => void
}

function Library<Item extends LibraryItem>({ mode, loadItems, categories, onSelect }: LibraryProps<Item>) {
  const { nativeLanguage } = useLocalization()
  const {
    data: items,
    isPending,
    tryAgain,
  } = useScreenQuery({
    queryKey: queryKeys.chatLibrary(nativeLanguage, mode),
    queryFn: async () => {
      const library = await loadItems()
      // The server's libraries are never empty, so an empty list means that loading has failed.
      if (library.length === 0) throw new Error('The chat library is missing')
      return library
    },
  })
  if (isPending) return <SkeletonBlock layout={SKELETON} />
  return (
    <>
      <CustomAction mode={mode} />
      {items ? (
        <LibraryGrid categories={categories} items={items} onSelect={onSelect} />
      ) : (
        <Failure onRetry={tryAgain} />
      )}
    </>
  )
}

/** Returns a function that opens an item of the library in a modal. The modal closes when a conversation opens. */
function useItemModal<Item extends { id: number; title: string }>(
  mode: ChatType,
  renderContent: (item: Item, onDismiss: () => void) => ReactNode,
) {
  const { showSafeModal } = useSafeModal()
  return (item: Item) => {
    const report = (event: string) => analytics.capture(event, { mode, library_id: item.id, title: item.title })
    const reportDismissal = () => report('chat_setup_preset_topic_dismissed')
    function renderItem(close: () => void) {
      return renderContent(item, () => {
        reportDismissal()
        close()
      })
    }
    report('chat_setup_preset_topic_selected')
    showSafeModal(renderItem, { onBackdropPress: reportDismissal })
  }
}

function CustomAction({ mode }: { mode: ChatType }) {
  const { t } = useLocalization()
  const router = useRouter()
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

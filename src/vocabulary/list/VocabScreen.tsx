/*
 * Brings together the saved words, the selection and the sheets that act on them. The words come
 * from the vocabulary store and are split by `mastered`; the open tab decides which half the list,
 * the selection and the practice button work with. Deleting and moving take two steps: the header
 * opens a confirmation sheet, and its `onConfirm` changes the store and ends the selection. The
 * tab and the sheet refs are kept here, because the header, the list and the bottom button share
 * them.
 */
import { useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { BottomFadeAction } from '@/design/layout/BottomFadeAction'
import { Screen } from '@/design/layout/Screen'
import { WhenLoaded } from '@/design/loading/WhenLoaded'
import { Button } from '@/design/press/Button'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { colors, spacing, tabletStyles } from '@/design/tokens'
import { AddVocabSheet } from '../add/AddVocabSheet'
import { useStartSelectedPractice, useStartSmartPractice } from '../practice/startPractice'
import { ActivityWidget } from '../widgets/ActivityWidget'
import { VocabCardWidget } from '../widgets/VocabCardWidget'
import { ConfirmSheet } from './ConfirmSheet'
import { useWeeklyUsage } from './useWeeklyUsage'
import { useWordSelection } from './useWordSelection'
import { VocabHeader, type VocabTab } from './VocabHeader'
import { NoWords, VocabList } from './VocabList'
import { ActivitySkeleton, VocabSkeleton } from './VocabSkeleton'

const FADE_HEIGHT = 182

/** The saved words. The learner can listen to them, add, delete and practise them, and mark them as mastered. */
export function VocabScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  // The whole store object is kept, besides the fields taken from it, because `WhenLoaded` takes
  // it as its `data`.
  const vocabStore = useUserVocabStore()
  const { vocab, isLoaded: areWordsLoaded, deleteVocab, updateVocab } = vocabStore
  const language = useUserActiveLanguage()?.language ?? null
  const usage = useWeeklyUsage(vocab.length)
  const [tab, setTab] = useState<VocabTab>('learning')
  const addSheet = useRef<BottomSheetHandle>(null)
  const deleteSheet = useRef<BottomSheetHandle>(null)
  const moveSheet = useRef<BottomSheetHandle>(null)
  useScreenViewedEvent('vocab_viewed')

  // Each word lands in exactly one of the two lists, and both keep the store's order. They are
  // computed on every render, so a word changes tabs as soon as its `mastered` flag changes in the
  // store.
  const words = {
    learning: vocab.filter(({ mastered }) => !mastered),
    mastered: vocab.filter(({ mastered }) => mastered),
  }
  const selection = useWordSelection(words[tab])
  // The fallback to an empty array suits the counts and store calls below, but it hides whether
  // selection mode is on. Code that needs the mode has to read `selection.ids`, as the header and
  // the practice button do.
  const selectedIds = selection.ids ?? []
  const selectedCount = selectedIds.length
  const openAddSheet = () => addSheet.current?.present()

  // The selection ends without waiting for the store. The call already has its ids from this
  // render, so clearing the selection does not affect it.
  function deleteSelected() {
    void deleteVocab(selectedIds)
    selection.end()
  }
  function moveSelected() {
    // The flag is the opposite of the current tab: on "learning" the words become mastered
    // (`true`), on "mastered" they go back to learning (`false`).
    void updateVocab(selectedIds, { mastered: tab === 'learning' })
    selection.end()
  }

  // The tabs depend on the total number of words, not on those of the open tab. If all 5 words are
  // mastered, the "learning" tab is empty, but the header must stay so that the learner can
  // switch.
  const header = (
    <View style={[tabletStyles.contentColumn, styles.header]}>
      <VocabCardWidget wordsCount={vocab.length} />
      {usage.isPending && <ActivitySkeleton />}
      {usage.points.length > 0 && <ActivityWidget data={usage.points} />}
      {vocab.length > 0 && (
        <VocabHeader
          tab={tab}
          counts={{ learning: words.learning.length, mastered: words.mastered.length }}
          selectedCount={selection.ids?.length}
          onChangeTab={setTab}
          onAdd={openAddSheet}
          onSelect={() => selection.begin()}
          onDelete={() => deleteSheet.current?.present()}
          onMove={() => moveSheet.current?.present()}
          onDone={selection.end}
        />
      )}
    </View>
  )

  // Until the words are loaded, `vocab.length` says nothing about whether any are saved. That is
  // why `empty` is left out until then, and `hasWords` is true meanwhile: the button is disabled
  // but already reads "practice", not "add".
  return (
    <Screen title={t('new.vocab.title')} onBack={router.back}>
      <VocabList
        words={words[tab]}
        language={language}
        selection={selection}
        header={
          <WhenLoaded data={vocabStore} skeleton={<VocabSkeleton />}>
            {header}
          </WhenLoaded>
        }
        empty={areWordsLoaded ? <NoWords tab={tab} hasWords={vocab.length > 0} /> : undefined}
      />
      <BottomFadeAction fadeHeight={FADE_HEIGHT}>
        <PracticeButton
          disabled={!areWordsLoaded}
          hasWords={!areWordsLoaded || vocab.length > 0}
          selectedWords={selection.ids && words[tab].filter(({ id }) => selectedIds.includes(id))}
          onAdd={openAddSheet}
        />
      </BottomFadeAction>
      <AddVocabSheet ref={addSheet} />
      <ConfirmSheet
        ref={deleteSheet}
        title={t('vocab.delete.title')}
        message={t('new.vocab.delete.message', { count: selectedCount })}
        onConfirm={deleteSelected}
      />
      <ConfirmSheet
        ref={moveSheet}
        title={t(tab === 'learning' ? 'vocab.markMastered.title' : 'vocab.moveToSaved.title')}
        message={t(tab === 'learning' ? 'new.vocab.markMastered.message' : 'new.vocab.moveToSaved.message', {
          count: selectedCount,
        })}
        onConfirm={moveSelected}
      />
    </Screen>
  )
}

type PracticeButtonProps = {
  disabled: boolean
  hasWords: boolean
  /** In the order of the list. Null outside selection mode. */
  selectedWords: VocabItem[] | null
  onAdd: () => void
}

/**
 * Practises the selected words or, outside selection mode, a random choice. If no words are saved, it calls `onAdd`.
 */
function PracticeButton({ disabled, hasWords, selectedWords, onAdd }: PracticeButtonProps) {
  const { t } = useLocalization()
  const startSmartPractice = useStartSmartPractice('new_vocab_bottom_cta', onAdd)
  const startSelectedPractice = useStartSelectedPractice()
  const count = selectedWords?.length ?? 0
  // Outside selection mode `selectedWords` is null, so this compares `undefined` with 0 and is
  // false. Using `count === 0` instead would also disable the button outside selection mode, where
  // `count` falls back to 0.
  const isSelectionEmpty = selectedWords?.length === 0
  const label = t(hasWords ? 'new.vocab.practice' : 'new.vocab.add')
  // The press handler tests `selectedWords` itself, not `count`, so the mode picks the kind of
  // practice. The number appears in the label only from one selected word on; with none, the
  // general label stays and the button is disabled.
  return (
    <Button
      size="large"
      disabled={disabled || isSelectionEmpty}
      onPress={() => (selectedWords ? startSelectedPractice(selectedWords) : startSmartPractice())}
      containerStyle={styles.practice}
    >
      {count > 0 ? t('new.vocab.practice.count', { count }) : label}
    </Button>
  )
}

const styles = StyleSheet.create({
  header: { gap: spacing[16], marginBottom: spacing[16] },
  // While the button is disabled it is translucent. This background hides the words behind it.
  practice: { width: '100%', backgroundColor: colors.background.subtle },
})

import { useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomFadeAction } from '@/design/BottomFadeAction'
import type { BottomSheetHandle } from '@/design/BottomSheet'
import { Button } from '@/design/Button'
import { NavButton } from '@/design/NavButton'
import { Screen } from '@/design/Screen'
import { layoutStyles, spacing, tabletStyles } from '@/design/tokens'
import { useScreenViewedEvent } from '@/design/useScreenViewedEvent'
import { AddVocabSheet } from '../add/AddVocabSheet'
import { useStartSelectedPractice, useStartSmartPractice } from '../practice/startPractice'
import { ActivityWidget } from '../widgets/ActivityWidget'
import { VocabCardWidget } from '../widgets/VocabCardWidget'
import { ConfirmSheet } from './ConfirmSheet'
import { useWeeklyUsage } from './useWeeklyUsage'
import { useWordSelection } from './useWordSelection'
import { VocabHeader, type VocabTab } from './VocabHeader'
import { NoWords, VocabList } from './VocabList'
import { VocabSkeleton } from './VocabSkeleton'

const FADE_HEIGHT = 182

/** The learner's saved words: to hear, to sort, to add to and to practise. */
export function VocabScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const { vocab, deleteVocab, updateVocab } = useUserVocabStore()
  const language = useUserActiveLanguage()?.language ?? null
  const usage = useWeeklyUsage()
  const [tab, setTab] = useState<VocabTab>('learning')
  const selection = useWordSelection()
  const addSheet = useRef<BottomSheetHandle>(null)
  const deleteSheet = useRef<BottomSheetHandle>(null)
  const moveSheet = useRef<BottomSheetHandle>(null)
  useScreenViewedEvent('vocab_viewed')

  const words = {
    learning: vocab.filter(({ mastered }) => !mastered),
    mastered: vocab.filter(({ mastered }) => mastered),
  }
  const selected = selection.ids ?? []
  const count = selected.length
  const openAddSheet = () => void addSheet.current?.present()

  const startSmartPractice = useStartSmartPractice('new_vocab_bottom_cta', openAddSheet)
  const startSelectedPractice = useStartSelectedPractice()
  const practise = () =>
    selection.ids ? startSelectedPractice(words[tab].filter(({ id }) => selected.includes(id))) : startSmartPractice()

  function deleteSelected() {
    void deleteVocab(selected)
    selection.end()
  }
  function moveSelected() {
    void updateVocab(selected, { mastered: tab === 'learning' })
    selection.end()
  }

  const header = (
    <View style={[tabletStyles.contentColumn, styles.header]}>
      <VocabCardWidget wordsCount={vocab.length} />
      {usage.points.length > 0 && <ActivityWidget data={usage.points} />}
      {vocab.length > 0 && (
        <VocabHeader
          tab={tab}
          counts={{ learning: words.learning.length, mastered: words.mastered.length }}
          selectedCount={selection.ids?.length}
          onTab={setTab}
          onAdd={openAddSheet}
          onSelect={() => selection.begin()}
          onDelete={() => deleteSheet.current?.present()}
          onMove={() => moveSheet.current?.present()}
          onDone={selection.end}
        />
      )}
    </View>
  )

  return (
    <Screen
      title={t('new.vocab.title')}
      left={<NavButton icon="chevronLeft" variant="overlay" onPress={() => router.back()} />}
    >
      <VocabList
        words={usage.isPending ? [] : words[tab]}
        language={language}
        selection={selection}
        header={usage.isPending ? <VocabSkeleton /> : header}
        empty={usage.isPending ? undefined : <NoWords tab={tab} hasWords={vocab.length > 0} />}
      />
      <BottomFadeAction fadeHeight={FADE_HEIGHT}>
        <Button
          size="large"
          disabled={!!selection.ids && count === 0}
          onPress={practise}
          containerStyle={layoutStyles.fullWidth}
        >
          {practiceLabel()}
        </Button>
      </BottomFadeAction>
      <AddVocabSheet sheet={addSheet} />
      <ConfirmSheet
        sheet={deleteSheet}
        title={t('vocab.delete.title')}
        message={t('new.vocab.delete.message', { count })}
        onConfirm={deleteSelected}
      />
      <ConfirmSheet
        sheet={moveSheet}
        title={t(tab === 'learning' ? 'vocab.markMastered.title' : 'vocab.moveToSaved.title')}
        message={t(tab === 'learning' ? 'new.vocab.markMastered.message' : 'new.vocab.moveToSaved.message', { count })}
        onConfirm={moveSelected}
      />
    </Screen>
  )

  function practiceLabel() {
    if (count > 0) return t('new.vocab.practice.count', { count })
    return t(vocab.length === 0 ? 'new.vocab.add' : 'new.vocab.practice')
  }
}

const styles = StyleSheet.create({ header: { gap: spacing[16], marginBottom: spacing[16] } })

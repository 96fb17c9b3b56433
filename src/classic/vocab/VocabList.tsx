/*
 * Displays a set of words with selection, editing and practice, and serves both the saved and the
 * mastered words. The parent filters the words; this component holds the selected ids and the edit
 * flag. Those two drive the footer, which offers practice in normal mode and deletion or moving in
 * edit mode. Practice writes the chosen words to the store and then presents the practice sheet,
 * and adding presents the other sheet.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { toggled } from '@/core/toggled'
import { WhenLoaded } from '@/design/loading/WhenLoaded'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { BlueButton } from '../controls/BlueButton'
import { ConditionalScrollFadeInFlatList } from '../controls/ConditionalScrollFadeInFlatList'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { SelectableCircle } from '../controls/SelectableCircle'
import type { SheetHandle } from '../controls/Sheet'
import { SkeletonBlock, skeletonBars } from '../controls/SkeletonBlock'
import { StyledText } from '../controls/StyledText'
import { useOnFocus } from '../controls/useOnFocus'
import { VocabRowContent } from '../words/VocabRowContent'
import { AddVocabSheet } from './AddVocabSheet'
import { EditActions } from './EditActions'
import { NoVocab } from './NoVocab'
import { PracticeSheet, type PracticeSheetHandle } from './PracticeSheet'

type VocabListProps = {
  vocab: VocabItem[]
  /** Whether the list contains the mastered words. The learner can move them back to the saved words. */
  mastered?: boolean
}

export function VocabList({ vocab, mastered = false }: VocabListProps) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const vocabStore = useUserVocabStore()
  // Ids are kept instead of the word objects, so a selection survives a reload that replaces the
  // objects. Ids of vanished words may remain here, so counts and actions use `selected` below.
  // With ids 3, 5 and 8 selected and word 5 gone, `selected` holds two words, in the order of the
  // list and not of the taps.
  const [selectedIds, setSelectedIds] = useState<number[]>([])
  const [isEditing, setIsEditing] = useState(false)
  // The footer lies over the list, so its measured height becomes the list's bottom padding.
  // Without it the last rows could not be scrolled clear of the footer. It is measured because the
  // height differs between the practice button and the edit actions, which may wrap.
  const [footerHeight, setFooterHeight] = useState(0)
  const addSheet = useRef<SheetHandle>(null)
  const practiceSheet = useRef<PracticeSheetHandle>(null)

  // A selected word can leave the list, for example when another device deletes it.
  const selected = vocab.filter(({ id }) => selectedIds.includes(id))

  // Ends edit mode and drops the selection together. It serves the done button, the completed edit
  // actions and the focus hook. Entering edit mode, by contrast, keeps what was selected, so words
  // can be ticked first and then deleted.
  const stopEditing = () => {
    setSelectedIds([])
    setIsEditing(false)
  }
  useOnFocus(stopEditing)
  // The updater form builds on the latest ids, so two quick taps on different rows both count even
  // if no render lies between them.
  function toggle(id: number) {
    setSelectedIds((current) => toggled(current, id))
  }
  // An empty selection means the whole list: with 20 words and none selected all 20 are stored,
  // with 3 selected just those 3. The words are stored before the sheet appears, so they are in
  // place when a practice route opens. The footer label makes the same distinction.
  function practise() {
    useUserVocabStore.getState().setPracticeVocab(selected.length > 0 ? selected : vocab)
    practiceSheet.current?.present()
  }
  const openAddSheet = () => addSheet.current?.present()

  // Both sheets stand outside the loading and empty branches. When the first word is added, the
  // empty view gives way to the list, and a sheet mounted inside that branch would be removed
  // while it is still in use.
  return (
    <View style={styles.list}>
      <WhenLoaded data={vocabStore} skeleton={<SkeletonBlock layout={skeletonBars(80, 80, 80, 80)} />}>
        {vocab.length === 0 ? (
          <NoVocab mastered={mastered} onAdd={openAddSheet} />
        ) : (
          <>
            <View style={styles.header}>
              {!mastered && <Ionicons name="bookmark" size={18} />}
              <StyledText type="bold" style={styles.title}>
                {t(mastered ? 'vocab.mastered.list.title' : 'vocab.saved.list.title')}
              </StyledText>
              <PressableFeedback hitSlop={12} onPress={() => (isEditing ? stopEditing() : setIsEditing(true))}>
                <StyledText color="primary">{t(isEditing ? 'common.done' : 'common.edit')}</StyledText>
              </PressableFeedback>
              {!mastered && !isEditing && (
                <PressableFeedback hitSlop={12} onPress={openAddSheet} style={styles.add}>
                  <StyledText color="primary">{t('common.add')}</StyledText>
                </PressableFeedback>
              )}
            </View>
            <ConditionalScrollFadeInFlatList
              data={vocab}
              keyExtractor={({ id }) => String(id)}
              estimatedItemSize={80}
              contentContainerStyle={{ paddingBottom: footerHeight }}
              renderItem={({ item, index }) => (
                <VocabRowContent
                  vocab={item}
                  language={language}
                  voice={voice}
                  isFirst={index === 0}
                  isLast={index === vocab.length - 1}
                  leftComponent={
                    <SelectableCircle
                      label={item.text}
                      selected={selectedIds.includes(item.id)}
                      onSelect={() => toggle(item.id)}
                    />
                  }
                />
              )}
            />
            <View onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)} style={styles.footer}>
              <LinearGradient colors={['#FFFFFF00', '#FFFFFF', '#FFFFFF']} style={styles.fade} />
              {isEditing ? (
                <EditActions selection={selected.map(({ id }) => id)} mastered={mastered} onDone={stopEditing} />
              ) : (
                <BlueButton
                  small
                  icon={<Ionicons name="sparkles" size={20} color={classicColors.white} />}
                  onPress={practise}
                >
                  {selected.length > 0
                    ? t('vocab.practice.selected', { count: selected.length })
                    : t('vocab.practice.all', { count: vocab.length })}
                </BlueButton>
              )}
            </View>
          </>
        )}
      </WhenLoaded>
      <PracticeSheet
        ref={practiceSheet}
        analyticsProperties={{ selected_count: selected.length, total_vocab_count: vocab.length, mastered }}
      />
      <AddVocabSheet ref={addSheet} />
    </View>
  )
}

/**
 * The footer is pinned to the bottom edge over the list. Its gradient starts with white at zero
 * alpha, so rows fade out beneath it, and `pointerEvents: 'none'` keeps the gradient from catching
 * touches.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 12 },
  title: { flex: 1 },
  add: { marginLeft: 8 },
  fade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingVertical: 12 },
})

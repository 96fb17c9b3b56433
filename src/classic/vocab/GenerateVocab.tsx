import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { toggled } from '@/core/toggled'
import { PressableFeedback } from '@/design/PressableFeedback'
import { useGeneratedWords } from '@/vocabulary/stream/useGeneratedWords'
import { CircularLoader } from '../controls/CircularLoader'
import { ConditionalScrollFadeInFlatList } from '../controls/ConditionalScrollFadeInFlatList'
import { SelectableCircle } from '../controls/SelectableCircle'
import { StyledText } from '../controls/StyledText'
import { VocabRowContent } from '../words/VocabRowContent'
import { AddHeader } from './AddHeader'
import { SaveWordsButton } from './SaveWordsButton'

type GenerateVocabProps = { topic: string; closeModal: () => void; onBack: () => void }

/** Generates words about a topic. They appear one by one, and the learner selects those to save. */
export function GenerateVocab({ topic, closeModal, onBack }: GenerateVocabProps) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const { words, isGenerating, stop } = useGeneratedWords(topic)
  const [selected, setSelected] = useState<string[]>([])
  const allSelected = selected.length === words.length
  const toggle = (id: string) => setSelected((current) => toggled(current, id))
  return (
    <>
      <AddHeader
        title={t('vocab.add.select')}
        onBack={onBack}
        right={
          words.length > 0 && (
            <PressableFeedback
              hitSlop={12}
              onPress={() => setSelected(allSelected ? [] : words.map(({ _tempId }) => _tempId))}
            >
              <StyledText color="primary">{t(allSelected ? 'vocab.clear' : 'vocab.add.selectAll')}</StyledText>
            </PressableFeedback>
          )
        }
      />
      {isGenerating && (
        <View style={styles.status}>
          <CircularLoader variant="tiny" color="black" />
          <StyledText type="small" numberOfLines={1} style={styles.topic}>
            <StyledText type="smallBold">{t('vocab.add.generating')}</StyledText>: {topic || t('vocab.add.commonUsage')}
          </StyledText>
          <PressableFeedback hitSlop={12} onPress={stop}>
            <StyledText type="small" color="primary">
              {t('vocab.practice.stop')}
            </StyledText>
          </PressableFeedback>
        </View>
      )}
      <View style={styles.list}>
        <ConditionalScrollFadeInFlatList
          data={words}
          keyExtractor={({ _tempId }) => _tempId}
          estimatedItemSize={80}
          renderItem={({ item: { vocab, _tempId }, index }) => (
            <VocabRowContent
              vocab={vocab}
              language={language}
              voice={voice}
              isFirst={index === 0}
              isLast={index === words.length - 1}
              leftComponent={
                <SelectableCircle
                  label={vocab.text}
                  selected={selected.includes(_tempId)}
                  onSelect={() => toggle(_tempId)}
                />
              }
            />
          )}
        />
      </View>
      <SaveWordsButton
        rows={words.filter(({ _tempId }) => selected.includes(_tempId))}
        source="add_generated"
        closeModal={closeModal}
      />
    </>
  )
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  topic: { flex: 1 },
  list: { height: 300 },
})

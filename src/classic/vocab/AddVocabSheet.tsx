import { type RefObject, useState } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { BlueButton } from '../controls/BlueButton'
import { renderBoldText } from '../controls/boldText'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SheetTextInput } from '../controls/SheetTextInput'
import { StyledText } from '../controls/StyledText'
import { AddVocabCustom } from './AddVocabCustom'
import { GenerateVocab } from './GenerateVocab'

/** The learner enters a topic, selects words that were generated for it, or adds their own words. */
type View = 'generate' | 'select' | 'add'

export function AddVocabSheet({ ref }: { ref: RefObject<SheetHandle | null> }) {
  const { t } = useLocalization()
  return (
    <Sheet ref={ref} label={t('vocab.add.question')} enableContentPanningGesture={false} style={styles.content}>
      <VocabAddContent closeModal={() => ref.current?.dismiss()} />
    </Sheet>
  )
}

/** Mounted each time the sheet opens, so that it always starts empty. */
function VocabAddContent({ closeModal }: { closeModal: () => void }) {
  const [topic, setTopic] = useState('')
  const [view, setView] = useState<View>('generate')
  function handleViewChange(next: View) {
    Keyboard.dismiss()
    if (view === 'select') setTopic('')
    setView(next)
  }
  const back = () => handleViewChange('generate')
  if (view === 'select') return <GenerateVocab topic={topic} closeModal={closeModal} onBack={back} />
  if (view === 'add') return <AddVocabCustom closeModal={closeModal} onBack={back} />
  return <TopicForm topic={topic} setTopic={setTopic} onViewChange={handleViewChange} />
}

type TopicFormProps = { topic: string; setTopic: (topic: string) => void; onViewChange: (view: View) => void }

function TopicForm({ topic, setTopic, onViewChange }: TopicFormProps) {
  const { t, getLanguageInSentence } = useLocalization()
  const language = getLanguageInSentence(useUserActiveLanguage()?.language ?? '')
  return (
    <>
      <StyledText type="smallTitle">{t('vocab.add.question')}</StyledText>
      <SheetTextInput
        autoCorrect
        value={topic}
        onChangeText={setTopic}
        onSubmitEditing={({ nativeEvent }) => {
          setTopic(nativeEvent.text)
          onViewChange('select')
        }}
        placeholder={t('vocab.add.placeholder')}
        returnKeyType="done"
      />
      {renderBoldText(t('vocab.add.note', { language }), false, 'small')}
      <BlueButton
        small
        icon={<Ionicons name="color-wand" size={20} color={classicColors.white} />}
        onPress={() => onViewChange('select')}
      >
        {t('vocab.add.generate')}
      </BlueButton>
      <PressableFeedback onPress={() => onViewChange('add')} style={styles.link}>
        <StyledText style={styles.centered}>{t('vocab.add.custom')}</StyledText>
      </PressableFeedback>
    </>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 20 },
  link: { alignItems: 'center', padding: 12 },
  centered: { textAlign: 'center' },
})

/*
 * Runs the sheet for adding vocabulary, which starts from a topic form and leads either to
 * generated words or to the learner's own. One step is mounted at a time. The step, the topic and
 * the draft come from `useAddVocabSteps`, called in the sheet component, so they outlast the
 * change from one step to another. Dismissing the sheet calls `reset`.
 */
import type { RefObject } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { type Step, useAddVocabSteps } from '@/vocabulary/add/useAddVocabSteps'
import { BlueButton } from '../controls/BlueButton'
import { renderBoldText } from '../controls/boldText'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SheetTextInput } from '../controls/SheetTextInput'
import { StyledText } from '../controls/StyledText'
import { AddVocabCustom } from './AddVocabCustom'
import { GenerateVocab } from './GenerateVocab'

/**
 * The caller owns the ref, and the sheet attaches its handle to it.
 */
export function AddVocabSheet({ ref }: { ref: RefObject<SheetHandle | null> }) {
  const { t } = useLocalization()
  const { step, setStep, topic, setTopic, draft, reset } = useAddVocabSteps()
  // Closes through the same handle. If no sheet is attached, nothing happens.
  const closeModal = () => void ref.current?.dismiss()
  // Every change of step goes through here, so that the keyboard is closed and the topic is
  // handled the same way each time.
  function showStep(next: Step) {
    Keyboard.dismiss()
    // `step` is still the step being left. Going back from the generated words empties the topic,
    // but going back from the custom words keeps it: after "food" and custom, the field still
    // shows "food".
    if (step === 'generated') setTopic('')
    setStep(next)
  }
  // Both later steps lead back to the form. On the form itself the sheet gets no back handler.
  const goBack = () => showStep('topic')
  return (
    <Sheet
      ref={ref}
      label={t('vocab.add.question')}
      enableContentPanningGesture={false}
      onDismiss={reset}
      onBack={step === 'topic' ? undefined : goBack}
      style={styles.content}
    >
      {step === 'topic' && <TopicForm topic={topic} setTopic={setTopic} showStep={showStep} />}
      {step === 'generated' && <GenerateVocab topic={topic} draft={draft} closeModal={closeModal} onBack={goBack} />}
      {step === 'custom' && <AddVocabCustom draft={draft} closeModal={closeModal} onBack={goBack} />}
    </Sheet>
  )
}

type TopicFormProps = { topic: string; setTopic: (topic: string) => void; showStep: (step: Step) => void }

/**
 * Has no state of its own. The topic lives in the sheet, since the form is unmounted as soon as
 * the next step shows.
 */
function TopicForm({ topic, setTopic, showStep }: TopicFormProps) {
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
          // Stores the submitted text before the step changes, because the keyboard's event may
          // hold more than `topic` does. `showStep` does not clear it again, as the step being
          // left is the form.
          setTopic(nativeEvent.text)
          showStep('generated')
        }}
        placeholder={t('vocab.add.placeholder')}
        returnKeyType="done"
      />
      {renderBoldText(t('vocab.add.note', { language }), { type: 'small' })}
      <BlueButton
        small
        icon={<Ionicons name="color-wand" size={20} color={classicColors.white} />}
        onPress={() => showStep('generated')}
      >
        {t('vocab.add.generate')}
      </BlueButton>
      <PressableFeedback onPress={() => showStep('custom')} style={styles.link}>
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

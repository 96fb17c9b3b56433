/*
 * Shows one of three views in a single bottom sheet, depending on the current step. The topic and
 * the draft are held above the views, because a view unmounts when the step changes. The header
 * and footer belong to the sheet and not to its content, so the views hand these elements up
 * through the slot providers into state kept here, from where they reach the sheet as props.
 */
import { type ReactElement, type RefObject, useState } from 'react'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { FooterSlotProvider, HeaderSlotProvider } from '@/design/sheet/sheetSlots'
import { spacing } from '@/design/tokens'
import { CustomView } from './custom/CustomView'
import { GenerateView } from './GenerateView'
import { SelectView } from './SelectView'
import { useAddVocabSteps } from './useAddVocabSteps'

/**
 * The sheet for adding words: generated for a topic, or typed and spoken by the learner. Starts over each time it
 * opens.
 */
export function AddVocabSheet({ ref }: { ref: RefObject<BottomSheetHandle | null> }) {
  const { step, setStep, topic, setTopic, draft, reset } = useAddVocabSteps()
  const [header, setHeader] = useState<ReactElement | null>(null)
  const [footer, setFooter] = useState<ReactElement | null>(null)
  // Only dismisses the sheet. The steps are reset by `onDismiss`, so closing it in another way
  // needs no extra code.
  const close = () => void ref.current?.dismiss()
  // Both later steps lead back to the topic. On the topic step itself, `onBack` is undefined, as
  // there is no earlier step.
  const goBack = () => setStep('topic')
  return (
    <BottomSheet
      ref={ref}
      scrollable
      maxHeightRatio={useIsLowWindow() ? 0.95 : 0.85}
      header={header}
      footer={footer}
      onDismiss={reset}
      onBack={step === 'topic' ? undefined : goBack}
      contentContainerStyle={{ gap: spacing[16] }}
    >
      <HeaderSlotProvider onChange={setHeader}>
        <FooterSlotProvider onChange={setFooter}>
          {step === 'topic' && (
            <GenerateView
              topic={topic}
              setTopic={setTopic}
              onClose={close}
              onSubmitGenerate={() => setStep('generated')}
              onSwitchToCustom={() => setStep('custom')}
            />
          )}
          {step === 'generated' && <SelectView topic={topic} draft={draft} onBack={goBack} onClose={close} />}
          {step === 'custom' && <CustomView draft={draft} onBack={goBack} onClose={close} />}
        </FooterSlotProvider>
      </HeaderSlotProvider>
    </BottomSheet>
  )
}

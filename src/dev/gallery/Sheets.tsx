/*
 * Shows sheets, an alert and an action sheet, and reports the latest outcome in a line of text.
 * Buttons open the sheets through refs, and the sheets' callbacks write to the shared `last`
 * state. `TwoStepSheet` goes further: its steps supply the header and footer of the sheet that
 * contains them, by way of slot providers and state.
 */
import { type ReactElement, useRef, useState } from 'react'
import { Button } from '@/design/press/Button'
import { SelectableSurface } from '@/design/press/SelectableSurface'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { FooterSlotProvider, HeaderSlotProvider, useSheetFooter, useSheetHeader } from '@/design/sheet/sheetSlots'
import { AppText } from '@/design/text/AppText'
import { AppTextInput } from '@/design/text/AppTextInput'
import { showActionSheet } from '@/platform/dialogs/actionSheet'
import { showAlert } from '@/platform/dialogs/alert'
import { Note, Section } from './Section'

/**
 * Each text is unique because it serves as the key, and "Row 2" must exist for the sample of a
 * selected row.
 */
const ROWS = Array.from({ length: 20 }, (_, index) => `Row ${index + 1}`)

export function Sheets() {
  const [last, setLast] = useState('Last: nothing yet')
  // Each sheet needs its own ref, as its opening button and its closing buttons act through the
  // handle. `?.` makes a press do nothing while no handle is set.
  const auto = useRef<BottomSheetHandle>(null)
  const scrolling = useRef<BottomSheetHandle>(null)
  const steps = useRef<BottomSheetHandle>(null)
  return (
    <Section title="Sheets">
      <Button onPress={() => auto.current?.present()}>Sheet as high as its content</Button>
      <Button onPress={() => scrolling.current?.present()}>Scrolling sheet</Button>
      <Button onPress={() => steps.current?.present()}>Sheet in two steps</Button>
      <Button
        variant="secondary"
        onPress={() =>
          showAlert('Delete this word?', 'You cannot undo this.', [
            { text: 'Cancel', style: 'cancel', onPress: () => setLast('Last: cancelled') },
            { text: 'Delete', style: 'destructive', onPress: () => setLast('Last: deleted') },
          ])
        }
      >
        Alert
      </Button>
      <Button
        variant="secondary"
        onPress={async () => {
          // The order is tied to the two indexes in the next call: 0 marks the destructive entry
          // and 1 the cancel entry. The result is an index into the same array, so a choice of 0
          // shows "Last: Report message". Whoever reorders the options has to adjust the indexes.
          const options = ['Report message', 'Cancel']
          const choice = await showActionSheet({ options, destructiveButtonIndex: 0, cancelButtonIndex: 1 })
          setLast(`Last: ${options[choice]}`)
        }}
      >
        Action sheet
      </Button>
      <Note>{last}</Note>

      <BottomSheet
        ref={auto}
        onDismiss={() => setLast('Last: sheet dismissed')}
        header={
          <BottomSheetHeader
            title="Are you stuck?"
            body={['Pick what you need', 'A second paragraph']}
            onClose={() => auto.current?.dismiss()}
          />
        }
        footer={<BottomSheetFooter buttonLabel="Keep going" onPress={() => auto.current?.dismiss()} />}
      >
        <AppTextInput variant="bodyTextL" placeholder="Type a word" />
      </BottomSheet>

      <BottomSheet
        ref={scrolling}
        scrollable
        grabber
        maxHeightRatio={0.85}
        onDismiss={() => setLast('Last: scrolling sheet dismissed')}
        header={<BottomSheetHeader align="center" title="Languages" onClose={() => scrolling.current?.dismiss()} />}
        footer={<BottomSheetFooter buttonLabel="Save" onPress={() => scrolling.current?.dismiss()} />}
        contentContainerStyle={{ gap: 12 }}
      >
        {ROWS.map((row) => (
          <SelectableSurface key={row} surface="subtle" selected={row === 'Row 2'}>
            <AppText variant="headingM" style={{ flex: 1 }}>
              {row}
            </AppText>
          </SelectableSurface>
        ))}
      </BottomSheet>

      <TwoStepSheet sheet={steps} />
    </Section>
  )
}

/**
 * The ref belongs to `Sheets`, so a button outside can open this sheet, while the current step
 * stays private in here.
 */
function TwoStepSheet({ sheet }: { sheet: React.RefObject<BottomSheetHandle | null> }) {
  // The header is held as an element in state because the steps are rendered inside the sheet,
  // below the place where its `header` prop is set. A step registers its header with
  // `useSheetHeader`, the provider reports it through `onChange`, and the new state renders the
  // sheet again. It is null until a step has reported one. The footer takes the same path.
  const [header, setHeader] = useState<ReactElement | null>(null)
  const [footer, setFooter] = useState<ReactElement | null>(null)
  // Selects the step and with it the back action, which exists only in step 2. Dismissing the
  // sheet sets it to 1 again, so the next opening starts from the beginning and not where the
  // learner left off.
  const [step, setStep] = useState(1)
  return (
    <BottomSheet
      ref={sheet}
      header={header}
      footer={footer}
      onDismiss={() => setStep(1)}
      onBack={step === 2 ? () => setStep(1) : undefined}
    >
      <HeaderSlotProvider onChange={setHeader}>
        <FooterSlotProvider onChange={setFooter}>
          {step === 1 ? <FirstStep onNext={() => setStep(2)} /> : <SecondStep onBack={() => setStep(1)} />}
        </FooterSlotProvider>
      </HeaderSlotProvider>
    </BottomSheet>
  )
}

function FirstStep({ onNext }: { onNext: () => void }) {
  // The empty list is enough here, as the title never changes.
  useSheetHeader(<BottomSheetHeader title="Step one" />, [])
  // `onNext` may come from the first render without harm: it only sets the step to a fixed value
  // and reads nothing that could be outdated.
  useSheetFooter(<BottomSheetFooter buttonLabel="Next" onPress={onNext} />, [])
  return <AppText variant="bodyTextL">The header and the footer belong to this step.</AppText>
}

function SecondStep({ onBack }: { onBack: () => void }) {
  // Lives in the step itself, so going back to step one unmounts it and drops the typed word.
  const [word, setWord] = useState('')
  useSheetHeader(<BottomSheetHeader title="Step two" onBack={onBack} />, [])
  // Lists `word` because `buttonDisabled` is computed from it: an empty field gives a disabled
  // button, and the first letter enables it. With an empty list, the footer would not be tied to
  // what is typed.
  useSheetFooter(<BottomSheetFooter buttonLabel="Add" buttonDisabled={!word} />, [word])
  return <AppTextInput variant="headingM" placeholder="A word" value={word} onChangeText={setWord} />
}

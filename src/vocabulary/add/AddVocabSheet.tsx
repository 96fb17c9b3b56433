import { type ReactElement, type RefObject, useState } from 'react'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { FooterSlotProvider, HeaderSlotProvider } from '@/design/sheetSlots'
import { spacing } from '@/design/tokens'
import { useIsLowWindow } from '@/design/useIsLowWindow'
import { CustomView } from './custom/CustomView'
import { GenerateView } from './GenerateView'
import { SelectView } from './SelectView'

/**
 * The sheet for adding words: generated for a topic, or typed and spoken by the learner. Starts over each time it
 * opens.
 */
export function AddVocabSheet({ ref }: { ref: RefObject<BottomSheetHandle | null> }) {
  const [view, setView] = useState<'generate' | 'select' | 'custom'>('generate')
  const [topic, setTopic] = useState('')
  const [header, setHeader] = useState<ReactElement | null>(null)
  const [footer, setFooter] = useState<ReactElement | null>(null)
  const close = () => void ref.current?.dismiss()
  const goBack = () => setView('generate')

  function reset() {
    setView('generate')
    setTopic('')
  }
  return (
    <BottomSheet
      ref={ref}
      scrollable
      maxHeightRatio={useIsLowWindow() ? 0.95 : 0.85}
      header={header}
      footer={footer}
      onDismiss={reset}
      contentContainerStyle={{ gap: spacing[16] }}
    >
      <HeaderSlotProvider onChange={setHeader}>
        <FooterSlotProvider onChange={setFooter}>
          {view === 'generate' && (
            <GenerateView
              topic={topic}
              setTopic={setTopic}
              onClose={close}
              onSubmitGenerate={() => setView('select')}
              onSwitchToCustom={() => setView('custom')}
            />
          )}
          {view === 'select' && <SelectView topic={topic} onBack={goBack} onClose={close} />}
          {view === 'custom' && <CustomView onBack={goBack} onClose={close} />}
        </FooterSlotProvider>
      </HeaderSlotProvider>
    </BottomSheet>
  )
}

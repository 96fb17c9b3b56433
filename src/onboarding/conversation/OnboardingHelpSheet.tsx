import type { RefObject } from 'react'
import type { OnboardingStage } from '@/core/records/router'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetFooter } from '@/design/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import type { OnboardingFlowVariant } from './flowPhases'
import { OnboardingStepper, type Step } from './OnboardingStepper'

type Props = {
  ref: RefObject<BottomSheetHandle | null>
  variant: OnboardingFlowVariant
  /** The topic that the tutor is asking about. Null before its first question. */
  topic: OnboardingStage | 'done' | null
}

/** Explains the purpose of the conversation, and shows its progress. */
export function OnboardingHelpSheet({ ref, variant, topic }: Props) {
  const { t } = useLocalization()
  const close = () => void ref.current?.dismiss()
  const stages = STAGES[variant]
  const activeIndex = topic === 'done' ? stages.length : Math.max(0, topic ? stages.indexOf(topic) : 0)
  const steps = stages.map(
    (name, index): Step => ({
      label: t(`onboarding.helpSheet.step.${name}`),
      status: getStepStatus(index, activeIndex),
    }),
  )
  return (
    <BottomSheet
      ref={ref}
      header={
        <BottomSheetHeader
          title={t('onboarding.helpSheet.title')}
          body={t('onboarding.helpSheet.body')}
          onClose={close}
        />
      }
      footer={<BottomSheetFooter buttonLabel={t('common.continue')} onPress={close} />}
    >
      <OnboardingStepper steps={steps} />
    </BottomSheet>
  )
}

function getStepStatus(index: number, activeIndex: number): Step['status'] {
  if (index < activeIndex) return 'completed'
  return index === activeIndex ? 'active' : 'inactive'
}

const STAGES: Record<OnboardingFlowVariant, OnboardingStage[]> = {
  new_onboarding: ['name', 'goals', 'level'],
  new_language: ['goals', 'level'],
}

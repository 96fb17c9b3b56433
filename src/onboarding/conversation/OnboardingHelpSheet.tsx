/*
 * Shows the stages of the onboarding conversation as steps in a bottom sheet. The variant picks an
 * ordered list from `STAGES`, the current stage becomes an index into that list, and each step
 * gets its status by comparing its own position with that index. The header and the footer button
 * close the sheet through the same ref that the parent passes in.
 */
import type { RefObject } from 'react'
import type { OnboardingStage } from '@/core/records/router'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import type { OnboardingFlowVariant } from './flowPhases'
import { OnboardingStepper, type Step } from './OnboardingStepper'

type Props = {
  ref: RefObject<BottomSheetHandle | null>
  variant: OnboardingFlowVariant
  /** What the tutor is asking about. Null before its first question. */
  stage: OnboardingStage | 'done' | null
}

/** Explains the purpose of the conversation, and shows its progress. */
export function OnboardingHelpSheet({ ref, variant, stage }: Props) {
  const { t } = useLocalization()
  const close = () => void ref.current?.dismiss()
  const stages = STAGES[variant]
  const activeIndex = getActiveIndex(stages, stage)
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

/**
 * 'done' gives an index past the last step, so every step counts as completed. A stage that isn't
 * in the variant's list gives -1, which is raised to 0: 'name' in `new_language` shows 'goals' as
 * active.
 */
function getActiveIndex(stages: OnboardingStage[], stage: Props['stage']) {
  if (stage === 'done') return stages.length
  return stage ? Math.max(0, stages.indexOf(stage)) : 0
}

function getStepStatus(index: number, activeIndex: number): Step['status'] {
  if (index < activeIndex) return 'completed'
  return index === activeIndex ? 'active' : 'inactive'
}

/**
 * Position decides the status, so each list must be in the order in which the stages are reached.
 */
const STAGES: Record<OnboardingFlowVariant, OnboardingStage[]> = {
  new_onboarding: ['name', 'goals', 'level'],
  new_language: ['goals', 'level'],
}

import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { Pressable } from '@/platform/Pressable'
import type { ChainStep } from '@/shell-canvas/chapters'
import type { cardTargets } from '@/shell-canvas/geometry/targets'
import { StepTargets } from './StepTargets'

type Props = {
  place: ReturnType<typeof cardTargets>
  title: string
  steps: ChainStep[]
  onOpen: () => void
}

/**
 * Touch targets over the card of the active chapter, which the canvas draws: one for the card, and one for each step.
 */
export function CardTargets({ place, title, steps, onOpen }: Props) {
  const { t } = useLocalization()
  const { top, height, stepsTop } = place
  return (
    <>
      <Pressable
        role="button"
        aria-label={title || t('new.plan.inProgress')}
        onPress={onOpen}
        style={[styles.row, { top, height }]}
      />
      <View style={[styles.row, { top: stepsTop }]}>
        <StepTargets steps={steps} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0 } })

/*
 * Makes the card on the canvas usable by touch and by screen readers, with invisible views at the
 * positions in `place`. The step targets come after the card's target, so they lie in front where
 * the two overlap.
 */
import { StyleSheet, View } from 'react-native'
import { Pressable } from '@/platform/touch/Pressable'
import type { ChainStep } from '@/shell-canvas/chapters'
import type { cardTargets } from '@/shell-canvas/geometry/targets'
import { StepTargets } from './StepTargets'
import { useCardTexts } from './useCardTexts'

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
  const texts = useCardTexts(title)
  const { top, height, stepsTop } = place
  // Without a plan there is nothing to open, so the card becomes a status that screen readers can
  // announce, and the steps get no targets.
  if (!texts.hasPlan) {
    return (
      <View accessible role="status" aria-label={texts.title ?? texts.subtitle} style={[styles.row, { top, height }]} />
    )
  }
  return (
    <>
      <Pressable
        role="button"
        aria-label={texts.title || texts.subtitle}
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

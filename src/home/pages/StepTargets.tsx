import { useRouter } from 'expo-router'
import { StyleSheet } from 'react-native'
import { Pressable } from '@/platform/touch/Pressable'
import type { ChainStep } from '@/shell-canvas/chapters'
import { stepTarget } from '@/shell-canvas/geometry/targets'

/** A touch target over each step of a chain. A tap opens the step's results, if there are any. */
export function StepTargets({ steps }: { steps: ChainStep[] }) {
  const router = useRouter()
  return steps.map((step, index) => {
    const { objectiveId, title } = step
    const openable = hasResults(step)
    return (
      <Pressable
        key={objectiveId}
        role="button"
        aria-label={title}
        disabled={!openable}
        onPress={() => router.navigate({ pathname: '/new/objective-results', params: { objectiveId } })}
        style={[styles.row, stepTarget(index), !openable && styles.passive]}
      />
    )
  })
}

/** True if the step is complete, or the learner has had a conversation about it. */
const hasResults = ({ status, conversationIds }: ChainStep) => status === 'completed' || !!conversationIds?.length

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  // Lets touches through to the view behind this one.
  passive: { pointerEvents: 'none' },
})

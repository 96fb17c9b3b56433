import { useRouter } from 'expo-router'
import { StyleSheet } from 'react-native'
import { Pressable } from '@/platform/Pressable'
import type { ChainStep } from '@/shell-canvas/chapters'
import { stepTarget } from '@/shell-canvas/geometry/targets'
import { hasResults } from './chains'

/** Over each step of a painted chain. Only where there are results does a tap lead somewhere. */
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

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  // Whatever lies beneath takes the touch.
  passive: { pointerEvents: 'none' },
})

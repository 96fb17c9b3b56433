import type { ComponentProps } from 'react'
import { ScrollView } from 'react-native'
import { Divider } from './Divider'
import { useScrollEdges } from './useScrollEdges'

type ConditionalScrollViewProps = Omit<
  ComponentProps<typeof ScrollView>,
  'onScroll' | 'onLayout' | 'onContentSizeChange'
> & { hideDividers?: boolean }

/** A scroll view with a line at its top or bottom edge while there is more content beyond that edge. */
export function ConditionalScrollView({ hideDividers = false, ...props }: ConditionalScrollViewProps) {
  const { hasMore, scrollProps } = useScrollEdges()
  return (
    <>
      {!hideDividers && <Divider small visible={hasMore.above} />}
      <ScrollView showsVerticalScrollIndicator={false} alwaysBounceVertical={false} {...scrollProps} {...props} />
      {!hideDividers && <Divider small visible={hasMore.below} />}
    </>
  )
}

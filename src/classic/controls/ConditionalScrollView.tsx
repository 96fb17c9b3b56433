import type { ComponentProps } from 'react'
import { ScrollView } from 'react-native'
import { Divider } from './Divider'
import { useScrollEdges } from './useScrollEdges'

type ConditionalScrollViewProps = Omit<
  ComponentProps<typeof ScrollView>,
  'onScroll' | 'onLayout' | 'onContentSizeChange'
> & { hideDividers?: boolean }

/** Shows a line at each edge behind which more content lies. */
export function ConditionalScrollView({ hideDividers = false, ...props }: ConditionalScrollViewProps) {
  const { hidden, scrollProps } = useScrollEdges()
  return (
    <>
      {!hideDividers && <Divider small visible={hidden.above} />}
      <ScrollView showsVerticalScrollIndicator={false} alwaysBounceVertical={false} {...scrollProps} {...props} />
      {!hideDividers && <Divider small visible={hidden.below} />}
    </>
  )
}

import { Divider } from './Divider'
import { FadeInFlatList, type FadeInFlatListProps } from './FadeInFlatList'
import { useScrollEdges } from './useScrollEdges'

/** A `FadeInFlatList` with a line at its top or bottom edge while there are more rows beyond that edge. */
export function ConditionalScrollFadeInFlatList<Item>(props: FadeInFlatListProps<Item>) {
  const { hasMore, scrollProps } = useScrollEdges()
  return (
    <>
      <Divider small visible={hasMore.above} />
      <FadeInFlatList showsVerticalScrollIndicator={false} alwaysBounceVertical={false} {...scrollProps} {...props} />
      <Divider small visible={hasMore.below} />
    </>
  )
}

import { Divider } from './Divider'
import { FadeInFlatList, type FadeInFlatListProps } from './FadeInFlatList'
import { useScrollEdges } from './useScrollEdges'

/** `FadeInFlatList` with a line at each edge behind which more rows lie. */
export function ConditionalScrollFadeInFlatList<Item>(props: FadeInFlatListProps<Item>) {
  const { hidden, scrollProps } = useScrollEdges()
  return (
    <>
      <Divider small visible={hidden.above} />
      <FadeInFlatList showsVerticalScrollIndicator={false} alwaysBounceVertical={false} {...scrollProps} {...props} />
      <Divider small visible={hidden.below} />
    </>
  )
}

import type { ReactElement } from 'react'
import Animated, { FadeInDown, LinearTransition } from 'react-native-reanimated'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'

type SheetListProps<Item> = {
  data: Item[]
  keyExtractor: (item: Item) => string
  renderItem: (item: Item, index: number) => ReactElement
}

/**
 * A list that scrolls by itself inside a sheet. It is no `FlatList`, because the sheet scrolls too, and React Native
 * does not support a `FlatList` inside a scroll view.
 */
export function SheetList<Item>({ data, keyExtractor, renderItem }: SheetListProps<Item>) {
  return (
    // Without `nestedScrollEnabled`, a drag on the list would scroll the sheet on Android.
    <ConditionalScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled">
      {data.map((item, index) => (
        <Animated.View key={keyExtractor(item)} layout={LinearTransition} entering={FadeInDown}>
          {renderItem(item, index)}
        </Animated.View>
      ))}
    </ConditionalScrollView>
  )
}

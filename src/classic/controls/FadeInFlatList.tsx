import type { ReactElement } from 'react'
import { FlatList, type FlatListProps, useWindowDimensions, type ViewProps } from 'react-native'
import Animated, { FadeInDown, LinearTransition } from 'react-native-reanimated'

const CASCADE_DELAY = 100

type Row<Item> = { item: Item; index: number }

export type FadeInFlatListProps<Item> = Omit<FlatListProps<Item>, 'renderItem' | 'CellRendererComponent'> & {
  renderItem: (row: Row<Item>) => ReactElement | null
  /** The expected height of a row: tells how many fit on the first screen. */
  estimatedItemSize: number
}

/** A long list whose first screenful of rows fades in one after the other. */
export function FadeInFlatList<Item>({ renderItem, estimatedItemSize, ...props }: FadeInFlatListProps<Item>) {
  const { height } = useWindowDimensions()
  const rowsOnScreen = Math.ceil(height / estimatedItemSize)
  return (
    <FlatList
      {...props}
      CellRendererComponent={MovingCell}
      removeClippedSubviews
      maxToRenderPerBatch={5}
      windowSize={5}
      initialNumToRender={10}
      renderItem={({ item, index }) => (
        <Animated.View entering={index < rowsOnScreen ? FadeInDown.delay(index * CASCADE_DELAY) : undefined}>
          {renderItem({ item, index })}
        </Animated.View>
      )}
    />
  )
}

/** Rows glide to their new place when others come or go. */
function MovingCell(props: ViewProps) {
  return <Animated.View {...props} layout={LinearTransition} />
}

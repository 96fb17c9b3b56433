import type { ReactElement } from 'react'
import { FlatList, type FlatListProps, useWindowDimensions, type ViewProps } from 'react-native'
import Animated, { FadeInDown, LinearTransition } from 'react-native-reanimated'

const CASCADE_DELAY = 100

type Row<Item> = { item: Item; index: number }

export type FadeInFlatListProps<Item> = Omit<FlatListProps<Item>, 'renderItem' | 'CellRendererComponent'> & {
  renderItem: (row: Row<Item>) => ReactElement | null
  /** Expected height of a row. It determines how many rows fade in. */
  estimatedItemSize: number
}

/** A list whose first visible rows fade in one after the other. */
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

/** Animates a row to its new position when other rows are added or removed. */
function MovingCell(props: ViewProps) {
  return <Animated.View {...props} layout={LinearTransition} />
}

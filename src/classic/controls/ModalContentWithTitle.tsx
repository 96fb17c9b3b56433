/*
 * Lays out a modal with a title, a close button and a scroll view whose upper edge shows a line
 * while content is hidden above. The scroll view's events serve two purposes: they feed
 * `useScrollEdges` for that line, and with `autoscroll` they keep the view at the end.
 */
import { type ComponentRef, type ReactNode, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { CloseButton } from './CloseButton'
import { Divider } from './Divider'
import { PageTitle } from './PageTitle'
import { useScrollEdges } from './useScrollEdges'

/** With `autoscroll`, new content is scrolled into view if the learner is this close to the end, in pixels. */
const END_DISTANCE = 20

type ModalContentWithTitleProps = {
  title: string
  closeModal: () => void
  children: ReactNode
  scrollViewHorizontalPadding?: number
  backgroundColor?: string
  /** Starts at the end, and scrolls to new content there. */
  autoscroll?: boolean
}

export function ModalContentWithTitle({
  title,
  closeModal,
  children,
  scrollViewHorizontalPadding = 24,
  backgroundColor = '#fff',
  autoscroll = false,
}: ModalContentWithTitleProps) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null)
  // Starts as true so that the first content is scrolled to its end before any scroll event. It is
  // a ref because a change needs no render.
  const isAtEnd = useRef(true)
  const { hasMore, scrollProps } = useScrollEdges()
  return (
    <View style={[styles.modal, { backgroundColor }]}>
      <PageTitle style={styles.heading} right={<CloseButton onPress={closeModal} style={styles.close} />}>
        {title}
      </PageTitle>
      <Divider small visible={hasMore.above} />
      <ScrollView
        ref={scrollView}
        showsVerticalScrollIndicator={false}
        {...scrollProps}
        onScroll={(event) => {
          const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent
          // With content of 1000 and a view of 500, an offset of 480 counts as the end and 479
          // does not.
          isAtEnd.current = contentOffset.y + layoutMeasurement.height >= contentSize.height - END_DISTANCE
          // The handlers here replace those spread from `scrollProps`, so each has to pass its
          // event on, or the line would stop updating.
          scrollProps.onScroll(event)
        }}
        onContentSizeChange={(width, height) => {
          // `isAtEnd` still describes the position before the content grew. Measured against the
          // new height, a tall addition would look like the learner had scrolled away.
          if (autoscroll && isAtEnd.current) scrollView.current?.scrollToEnd()
          scrollProps.onContentSizeChange(width, height)
        }}
        onLayout={(event) => {
          // A change of the view's own size scrolls to the end wherever the learner is.
          if (autoscroll) scrollView.current?.scrollToEnd()
          scrollProps.onLayout(event)
        }}
        contentContainerStyle={{
          paddingTop: 8,
          paddingHorizontal: scrollViewHorizontalPadding,
          paddingBottom: scrollViewHorizontalPadding,
        }}
      >
        {children}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  modal: { flex: 1, borderRadius: 24, overflow: 'hidden' },
  heading: { padding: 16, paddingBottom: 8 },
  close: { paddingLeft: 8 },
})

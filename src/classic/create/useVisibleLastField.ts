import { type ComponentRef, useRef } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/**
 * Scrolls to the last field of a form while the learner types there. On small phones, the keyboard would leave no room
 * for this field, and iOS does not scroll to it.
 */
export function useVisibleLastField() {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null)
  const visibleHeight = useRef(0)
  const fieldsBottom = useRef(0)
  const isTyping = useRef(false)

  function showLastField() {
    const y = fieldsBottom.current - visibleHeight.current
    if (isTyping.current && y > 0) scrollView.current?.scrollTo({ y })
  }
  return {
    scrollViewProps: {
      ref: scrollView,
      onLayout({ nativeEvent }: LayoutChangeEvent) {
        visibleHeight.current = nativeEvent.layout.height
        showLastField() // the keyboard has just opened
      },
    },
    /** For the container of all fields. */
    containerProps: {
      onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
        fieldsBottom.current = layout.y + layout.height
      },
    },
    fieldProps: {
      onFocus() {
        isTyping.current = true
        showLastField()
      },
      onBlur() {
        isTyping.current = false
      },
    },
  }
}

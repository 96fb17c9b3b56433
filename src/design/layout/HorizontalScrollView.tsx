import { Platform, ScrollView, type ScrollViewProps } from 'react-native'

/** A row that scrolls. In browsers, a mouse wheel also moves it. */
export function HorizontalScrollView(props: ScrollViewProps) {
  return (
    <ScrollView
      ref={Platform.OS === 'web' ? listenToWheel : undefined}
      horizontal
      showsHorizontalScrollIndicator={false}
      {...props}
    />
  )
}

/** The browser ignores `preventDefault` in React's `onWheel`, so this adds its own listener. */
function listenToWheel(row: unknown) {
  const element = row as HTMLElement | null
  element?.addEventListener('wheel', scrollRow, { passive: false })
}

function scrollRow(event: WheelEvent) {
  const row = event.currentTarget as HTMLElement
  const start = row.scrollLeft
  if (Math.abs(event.deltaY) > Math.abs(event.deltaX)) row.scrollLeft += event.deltaY
  if (row.scrollLeft !== start) event.preventDefault() // otherwise, the sheet around the row would also scroll
}

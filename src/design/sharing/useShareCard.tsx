import { type ReactNode, type RefObject, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DrawnView } from '@/platform/drawing/viewCapture'
import { shareResults } from './shareResults'

/** For a card that is rendered only to be shared as a picture. Wrap the card in `ShareCardSource`. */
export function useShareCard() {
  const cardRef = useRef<DrawnView>(null)
  return { cardRef, share: () => shareResults(cardRef) }
}

type ShareCardSourceProps = { cardRef: RefObject<DrawnView | null>; children: ReactNode }

/** Renders the card outside the visible area. */
export function ShareCardSource({ cardRef, children }: ShareCardSourceProps) {
  return (
    // `collapsable={false}` keeps this view as a native view of its own, which is needed for the screenshot.
    <View ref={cardRef} collapsable={false} aria-hidden style={styles.outOfSight}>
      {children}
    </View>
  )
}

// Position it from the bottom. From the top, a high card would make a scrolling page longer in browsers.
const styles = StyleSheet.create({ outOfSight: { position: 'absolute', bottom: 0, left: -9999 } })

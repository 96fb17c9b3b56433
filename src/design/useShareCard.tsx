import { type ReactNode, type RefObject, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { DrawnView } from '@/platform/viewCapture'
import { shareResults } from './shareResults'

/** For a card that is drawn only to be shared as a picture: put it into a `ShareCardSource`. */
export function useShareCard() {
  const cardRef = useRef<DrawnView>(null)
  return { cardRef, share: () => shareResults(cardRef) }
}

type ShareCardSourceProps = { cardRef: RefObject<DrawnView | null>; children: ReactNode }

/** Draws the card out of sight. */
export function ShareCardSource({ cardRef, children }: ShareCardSourceProps) {
  return (
    // Only a real native view can be captured, so it must not be merged into its parent.
    <View ref={cardRef} collapsable={false} aria-hidden style={styles.outOfSight}>
      {children}
    </View>
  )
}

// Upwards from the bottom: a card that hung down would lengthen a scrolling page in the browser.
const styles = StyleSheet.create({ outOfSight: { position: 'absolute', bottom: 0, left: -9999 } })

import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { TABLET_COMPACT_WIDTH } from '@/design/type'
import { CHAPTER_CARD_WIDTH } from './ChapterCardFront'

const CARD_RATIO = 7 / 5
const DOTS_HEIGHT = 72
/** Heights of the title above the card and the button below it, without the safe area. */
const TITLE_ROOM = 96
const BUTTON_ROOM = 96

/** Centres the chapter's card on the screen, and scales it down if it would cover the title or the button. */
export function ChapterCardLayer({ children }: { children: ReactNode }) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const availableWidth = window.width - 2 * spacing[40]
  // The card is centred, so the larger of the two margins applies to both ends.
  const verticalMargin = Math.max(insets.top + TITLE_ROOM, insets.bottom + BUTTON_ROOM)
  const availableHeight = window.height - 2 * verticalMargin
  const width = Math.max(CHAPTER_CARD_WIDTH, Math.min(availableWidth, TABLET_COMPACT_WIDTH))
  const height = width * CARD_RATIO + DOTS_HEIGHT
  const scale = Math.min(1, availableWidth / width, availableHeight / height)
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.layer]}>
      <View pointerEvents="box-none" style={{ width, transform: [{ scale }] }}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ layer: { alignItems: 'center', justifyContent: 'center' } })

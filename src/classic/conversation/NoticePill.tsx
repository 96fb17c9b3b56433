import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useAnnouncement } from '@/platform/focus/announce'

type NoticePillProps = {
  /** Read aloud by screen readers when the notice appears. */
  text: string
  color: string
  children: ReactNode
}

/** A short notice near the bottom of the conversation screen. */
export function NoticePill({ text, color, children }: NoticePillProps) {
  useAnnouncement(text)
  return (
    <Animated.View role="status" entering={FadeIn} exiting={FadeOut} style={[styles.pill, { backgroundColor: color }]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    bottom: 96,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 9999,
    pointerEvents: 'none',
  },
})

/*
 * Lays out a ring, a title and the caller's content in the centre of a white layer above the
 * classic screens. While it is mounted, it also announces the title, registers as a modal and
 * handles the Back button, so its callers need not do so themselves.
 */
import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { useAnnouncement } from '@/platform/focus/announce'
import { useBackButton } from '@/platform/screens/useBackButton'
import { classicColors } from '../controls/colors'
import { useCountsAsModal } from '../controls/modals'
import { StyledText } from '../controls/StyledText'

type PlanLoadingScreenProps = Pick<ComponentProps<typeof Animated.View>, 'entering' | 'exiting'> & {
  ring: ReactNode
  title: string
  /** Called for the Back button, which would otherwise work on the hidden screens. */
  onBack?: () => void
  children: ReactNode
}

/** The common layout of `PlanLoadingModal` and `PlanLoadingErrorModal`. It covers the whole window. */
export function PlanLoadingScreen({
  entering,
  exiting,
  ring,
  title,
  onBack = () => {},
  children,
}: PlanLoadingScreenProps) {
  useAnnouncement(title)
  useCountsAsModal()
  // Registered even if the caller passes no `onBack`. The empty default then takes the press, and
  // the learner stays on this screen.
  useBackButton(true, onBack)
  return (
    <Animated.View entering={entering} exiting={exiting} role="alert" style={styles.screen}>
      {ring}
      <StyledText type="title" style={styles.title}>
        {title}
      </StyledText>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 24,
    backgroundColor: classicColors.white,
  },
  title: { textAlign: 'center' },
})

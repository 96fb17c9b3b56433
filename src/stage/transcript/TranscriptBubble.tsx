/*
 * Draws one bubble of the transcript in one of two layouts. The tutor's bubble stacks its text,
 * the supporting lines and the footer. The learner's bubble is a row, which gains an icon and
 * error colors for "userIncorrect".
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing } from '@/design/tokens'

type Props = {
  /** "userIncorrect" shows an error message. */
  type?: 'brimo' | 'user' | 'userIncorrect'
  children: ReactNode
  /** Shown below the tutor's text. */
  supporting?: ReactNode
  /**
   * Like `supporting`, this is drawn for "brimo" and ignored for the other types.
   */
  footer?: ReactNode
}

export function TranscriptBubble({ type = 'user', children, supporting, footer }: Props) {
  if (type === 'brimo') {
    return (
      <View style={[styles.bubble, styles.brimo]}>
        <AppText variant="bodyTextL" style={styles.brimoText}>
          {children}
        </AppText>
        {supporting}
        {footer}
      </View>
    )
  }
  const incorrect = type === 'userIncorrect'
  return (
    <View style={[styles.bubble, styles.user, incorrect && styles.incorrect]}>
      {incorrect && <Icon name="bulb" size={20} color={colors.content.pink} />}
      <AppText variant="bodyTextL" style={[styles.userText, incorrect && styles.incorrectText]}>
        {children}
      </AppText>
    </View>
  )
}

/**
 * In a style array, later entries win. `incorrect` therefore replaces the background and the two
 * right corners of `user`, while the left corners keep the large radius. `flexShrink` lets long
 * text wrap beside the icon.
 */
const styles = StyleSheet.create({
  bubble: { padding: spacing[24] },
  brimo: { backgroundColor: colors.surfaces.overlay, borderRadius: radius.small },
  brimoText: { color: colors.content.primary },
  user: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    overflow: 'hidden',
    backgroundColor: colors.surfaces.user,
    borderRadius: radius.large,
  },
  userText: { color: colors.content.accent, flexShrink: 1 },
  incorrect: {
    backgroundColor: colors.surfaces.error,
    borderTopRightRadius: radius.small,
    borderBottomRightRadius: 2,
  },
  incorrectText: { color: colors.content.pink },
})

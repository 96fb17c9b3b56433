/*
 * Draws one line of the loading list: a mark and a message that fade in and out together. The
 * parent derives `status` for each line, and this component turns it into the row's opacity and
 * the choice between loader and check mark.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeOut, useAnimatedStyle, ZoomIn, ZoomOut } from 'react-native-reanimated'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { CircularLoader } from '../controls/CircularLoader'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import type { LoadingBulletStatus } from './milestones'

const FADE = { duration: 300 }
/**
 * Both marks are centred in a box of this size, so the message does not shift when the check mark
 * replaces the loader.
 */
const SIZE = 25

type LoadingBulletProps = { color: string; status: LoadingBulletStatus; message: string }

export function LoadingBullet({ color, status, message }: LoadingBulletProps) {
  // A hidden row is still rendered and only its opacity changes, so it keeps its space and the
  // lines above it do not move when it appears.
  const visibility = useSwitchProgress(status !== 'hidden', FADE, { animateOnMount: true })
  const fade = useAnimatedStyle(() => ({ opacity: visibility.get() }))
  return (
    <Animated.View aria-hidden={status === 'hidden'} style={[styles.row, fade]}>
      <View style={styles.mark}>
        {status === 'done' ? (
          <Animated.View entering={ZoomIn.springify()} exiting={ZoomOut}>
            <Ionicons name="checkmark-circle" size={SIZE} color={color} />
          </Animated.View>
        ) : (
          <Animated.View entering={FadeIn} exiting={FadeOut}>
            <CircularLoader rounded color={color} />
          </Animated.View>
        )}
      </View>
      <StyledText style={styles.message}>{message}</StyledText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  mark: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  message: { maxWidth: '75%', textAlign: 'center' },
})

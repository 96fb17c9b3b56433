/*
 * Switches one input area between three faces: a reconnecting message, a listening row and a
 * typing row. It holds no state of its own: `isReconnecting` and `dictation.isOn` pick the face,
 * and the text lives with the caller. Control goes back up through callbacks, where the microphone
 * calls `start`, the close button calls `stop`, and the keyboard or the plus button submits the
 * text.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { useReconnectingText } from '@/design/loading/useReconnectingText'
import { AppText } from '@/design/text/AppText'
import { AppTextInput } from '@/design/text/AppTextInput'
import { colors, layoutStyles, radius, spacing, textStyles } from '@/design/tokens'
import { triggerHaptic } from '@/platform/touch/haptics'
import { Pressable } from '@/platform/touch/Pressable'
import type { useDictation } from '../../stream/useDictation'

type Props = TypingProps & {
  isReconnecting: boolean
  dictation: ReturnType<typeof useDictation>
}

type TypingProps = {
  text: string
  setText: (text: string) => void
  /**
   * Takes the text as an argument because its two callers have different sources: the keyboard
   * passes the text of its own event, the plus button passes `text`.
   */
  onSubmit: (text: string) => void
}

/** A text field with a microphone button: the learner types a word or says it. */
export function RecordingInputPill({ isReconnecting, dictation, ...typing }: Props) {
  // Reconnecting wins over `isOn` and replaces the whole pill, so the text field is unmounted.
  // What was typed is not lost with it, because `text` belongs to the caller.
  if (isReconnecting) return <ReconnectingRow />
  const { isOn, start, stop } = dictation
  // The different keys make React replace one row with the other. Without them both branches would
  // be the same `FadingRow` updated in place, and neither the entering nor the exiting animation
  // would run.
  return (
    <Animated.View style={[styles.pill, BACKGROUND_FADE, isOn ? styles.listening : styles.typing]}>
      {isOn ? (
        <FadingRow key="listening">
          <ListeningRow onStop={stop} />
        </FadingRow>
      ) : (
        <FadingRow key="typing">
          <TypingRow {...typing} onStartRecording={start} />
        </FadingRow>
      )}
    </Animated.View>
  )
}

function ReconnectingRow() {
  return (
    <AppText variant="bodyTextL" style={[styles.reconnecting, textStyles.secondary]}>
      {useReconnectingText()}
    </AppText>
  )
}

/**
 * Both animations start together when the rows swap: the old row is gone after 120 ms, while the
 * new one needs 160 ms to appear fully.
 */
function FadingRow({ children }: { children: ReactNode }) {
  return (
    <Animated.View entering={FadeIn.duration(160)} exiting={FadeOut.duration(120)} style={styles.face}>
      {children}
    </Animated.View>
  )
}

function ListeningRow({ onStop }: { onStop: () => void }) {
  const { t } = useLocalization()
  return (
    <>
      <AppText variant="bodyTextL" style={[layoutStyles.flex1, textStyles.brand]}>
        {t('vocab.practice.listening')}
      </AppText>
      <IconButton icon="close" label={t('vocab.practice.stop')} color={colors.content.accent} onPress={onStop} />
    </>
  )
}

/**
 * The button depends on whether there is text: an empty field offers the microphone, and from the
 * first letter on it becomes the plus button. `submitBehavior="submit"` keeps the field focused
 * after submitting, so the learner can enter the next word straight away.
 */
function TypingRow({ text, setText, onSubmit, onStartRecording }: TypingProps & { onStartRecording: () => void }) {
  const { t } = useLocalization()
  return (
    <>
      <AppTextInput
        variant="bodyTextL"
        value={text}
        onChangeText={setText}
        // The keyboard can submit before `text` has its last letters.
        onSubmitEditing={({ nativeEvent }) => onSubmit(nativeEvent.text)}
        submitBehavior="submit"
        placeholder={t('vocab.add.custom.placeholder')}
        returnKeyType="done"
        autoCorrect
        autoCapitalize="none"
        style={[layoutStyles.flex1, styles.input]}
      />
      {text ? (
        <IconButton icon="plus" label={t('common.add')} onPress={() => onSubmit(text)} />
      ) : (
        <IconButton icon="microphone" label={t('accessibility.speak')} onPress={onStartRecording} />
      )}
    </>
  )
}

type IconButtonProps = { icon: IconName; label: string; color?: string; onPress: () => void }

function IconButton({ icon, label, color = colors.content.primary, onPress }: IconButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={spacing[16]}
      onPress={() => {
        triggerHaptic('light')
        onPress()
      }}
    >
      <Icon name={icon} color={color} />
    </Pressable>
  )
}

/**
 * Animates the change between the `typing` and `listening` background colours. `as const` keeps
 * the property name a literal type instead of widening it to `string`.
 */
const BACKGROUND_FADE = { transitionProperty: 'backgroundColor', transitionDuration: 200 } as const

/**
 * `reconnecting` and `pill` share the minimum height of 56, which limits layout jumps when one
 * replaces the other. `minWidth: 0` lets the text field shrink in browsers, where an input
 * otherwise keeps its own minimum width beside the button.
 */
const styles = StyleSheet.create({
  reconnecting: { minHeight: 56, paddingVertical: spacing[16] },
  pill: { minHeight: 56, justifyContent: 'center', borderRadius: radius.small },
  typing: { backgroundColor: colors.surfaces.overlay },
  listening: { backgroundColor: colors.surfaces.user },
  face: { flexDirection: 'row', alignItems: 'center', gap: spacing[16], paddingHorizontal: spacing[16] },
  input: { minWidth: 0, paddingVertical: spacing[16], color: colors.content.primary },
})

/*
 * Shows the buttons at the top of a conversation and lets them grow, shrink and fade with its
 * progress. Both sides use the same zoom style and the same look, which is combined here from the
 * variant, the transcript's shadow and the screen's own style. The transcript state also decides
 * what closing means: while it is open, the right button, the back button and Escape close it, and
 * otherwise the right button calls `onClose`. Hidden buttons keep their space, so the others do
 * not shift.
 */
import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { TopNavBar } from '@/design/layout/TopNavBar'
import { useIsNarrowWindow } from '@/design/layout/useIsLowWindow'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { NavButton } from '@/design/press/NavButton'
import { grid, spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { useBackButton } from '@/platform/screens/useBackButton'
import { useEscapeKey } from '@/platform/screens/useEscapeKey'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import type { ChromeProps } from './ChromeProps'

const FADE_TRANSITION = { transitionProperty: 'opacity', transitionDuration: 200 } as const
const EXIT_TIMING = { duration: 280 }

/** The buttons on the left and right of the header. The character can be between them. */
export function ConversationHeader({ chrome }: { chrome: ChromeProps }) {
  const { header, interactive, completePhase } = chrome
  const insets = useSafeAreaInsets()
  const isNarrow = useIsNarrowWindow()
  const transcript = useTranscriptMorph()
  // Back and Escape are handled here only while there is a transcript to close and the header can
  // be used.
  const canCloseTranscript = interactive && transcript.open
  useBackButton(canCloseTranscript, transcript.closeTranscript)
  useEscapeKey(canCloseTranscript, transcript.closeTranscript)

  const zoomStyle = useZoomStyle(chrome)
  const shadowStyle = useTranscriptShadow(transcript.progress)
  // The screen's style comes last, so a `boxShadow` in it replaces the shadow of the transcript.
  const buttonLook = { variant: header?.buttonVariant, style: [shadowStyle, header?.buttonStyle] }

  // Touches between the buttons reach the layers below. In the step "header-out" the buttons are
  // already unreachable while they are still fading.
  return (
    <View
      pointerEvents="box-none"
      {...unreachableIf(!interactive || completePhase === 'header-out')}
      style={[styles.layer, { paddingTop: insets.top }]}
    >
      <TopNavBar
        style={styles.bar}
        left={
          <Animated.View style={[styles.leftButtons, isNarrow && styles.narrow, zoomStyle]}>
            <LeftButtons chrome={chrome} look={buttonLook} />
          </Animated.View>
        }
        right={
          <Animated.View style={zoomStyle}>
            <CloseButton chrome={chrome} look={buttonLook} />
          </Animated.View>
        }
      />
    </View>
  )
}

type ButtonLook = Pick<ComponentProps<typeof NavButton>, 'variant' | 'style'>
type ButtonsProps = { chrome: ChromeProps; look: ButtonLook }

function LeftButtons({ chrome, look }: ButtonsProps) {
  // A missing `onHelp` removes the button and its space, whereas `helpHidden` only fades it out
  // and keeps the space.
  const { onBackPress, onHelp, onMenuPress, onWordBankPress, helpHidden = false } = chrome
  const { t } = useLocalization()
  // The back button stands alone: help, menu and word bank are left out even if they have
  // callbacks.
  if (onBackPress) return <NavButton {...look} icon="chevronLeft" onPress={onBackPress} />
  return (
    <>
      {onHelp && (
        <Hideable hidden={helpHidden}>
          <NavButton
            {...look}
            icon="question"
            aria-label={t('accessibility.help')}
            disabled={helpHidden}
            onPress={onHelp}
          />
        </Hideable>
      )}
      {onMenuPress && <NavButton {...look} icon="menu" aria-label={t('new.chat.chooseTopic')} onPress={onMenuPress} />}
      {onWordBankPress && (
        <NavButton
          {...look}
          icon="translate"
          aria-label={t('new.conversation.wordBank.title')}
          onPress={onWordBankPress}
        />
      )}
    </>
  )
}

/** Closes the transcript if it is open, otherwise the conversation. */
function CloseButton({ chrome, look }: ButtonsProps) {
  const { onClose, closeHidden = false } = chrome
  const { t } = useLocalization()
  // Icon, label and action all depend on this one value, so the button cannot announce one thing
  // and do another.
  const { open: isTranscriptOpen, closeTranscript } = useTranscriptMorph()
  return (
    <Hideable hidden={closeHidden}>
      <NavButton
        {...look}
        icon={isTranscriptOpen ? 'chevronDown' : 'close'}
        aria-label={t(isTranscriptOpen ? 'new.conversation.backToVoice' : 'accessibility.close')}
        disabled={closeHidden}
        onPress={isTranscriptOpen ? closeTranscript : onClose}
      />
    </Hideable>
  )
}

/** Fades its children out while `hidden` is true. They keep their space. */
function Hideable({ hidden, children }: { hidden: boolean; children: ReactNode }) {
  // Opacity alone would leave invisible buttons within reach, so they are made unreachable as
  // well, at once and not after the fade.
  return (
    <Animated.View {...unreachableIf(hidden)} style={[FADE_TRANSITION, { opacity: hidden ? 0 : 1 }]}>
      {children}
    </Animated.View>
  )
}

/** The buttons grow when the conversation opens, and shrink when it is complete. Both times they overshoot a little. */
function useZoomStyle({ conversationProgress, completePhase }: ChromeProps) {
  // Moves to 1 within 280 ms when the step "header-out" begins.
  const sharedExitProgress = useSwitchProgress(completePhase === 'header-out', EXIT_TIMING)

  return useAnimatedStyle(() => {
    // A screen without an opening animation counts as fully open, so its buttons have their normal
    // size from the start.
    const entryProgress = conversationProgress?.get() ?? 1
    // The buttons stay at size 0 until 0.55. At 0.65 they have a scale of 0.54, at 0.75 they reach
    // 1.08, and from 0.9 on they remain at 1.
    const entryScale = interpolate(entryProgress, [0.55, 0.75, 0.9], [0, 1.08, 1], 'clamp')
    const entryOpacity = interpolate(entryProgress, [0.55, 0.75], [0, 1], 'clamp')

    const exitProgress = sharedExitProgress.get()
    // First a small swell, then the collapse: 1.04 at 0.2, 1.08 at 0.4, 0.54 at 0.7.
    const exitScale = interpolate(exitProgress, [0, 0.4, 1], [1, 1.08, 0], 'clamp')
    // Reaches 0 at half of the exit, when the scale is still 0.9, so the rest of the shrinking is
    // not seen.
    const exitOpacity = interpolate(exitProgress, [0, 0.5], [1, 0], 'clamp')

    // Entrance and exit are multiplied, so the one that is not running contributes 1. If the exit
    // begins during the entrance, it continues from the current size without a jump.
    return { opacity: entryOpacity * exitOpacity, transform: [{ scale: entryScale * exitScale }] }
  })
}

/** While the transcript is open, the buttons have a shadow, so that they are visible in front of it. */
function useTranscriptShadow(transcriptProgress: SharedValue<number>) {
  return useAnimatedStyle(() => {
    // Half open gives 0.05. The clamp holds 0.1 if the progress overshoots 1.
    const shadowOpacity = interpolate(transcriptProgress.get(), [0, 1], [0, 0.1], 'clamp')
    // Fixed decimals keep tiny values out of exponent notation: 0.0000001 would otherwise be
    // written as 1e-7, and becomes 0.0000.
    return { boxShadow: `0px 8px 25px rgba(0, 0, 0, ${shadowOpacity.toFixed(4)})` }
  })
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10 },
  bar: { backgroundColor: 'transparent' },
  leftButtons: { flexDirection: 'row', alignItems: 'center', gap: grid.gutter },
  // With a larger gap, the second button would reach the character.
  narrow: { gap: spacing[8] },
})

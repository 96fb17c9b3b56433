import { type ComponentProps, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { createDoubleTapFilter } from '@/design/createDoubleTapFilter'
import { NavButton } from '@/design/NavButton'
import { TopNavBar } from '@/design/TopNavBar'
import { grid, spacing } from '@/design/tokens'
import { useIsNarrowWindow } from '@/design/useIsLowWindow'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { unreachableIf } from '@/platform/unreachableIf'
import { useBackButton } from '@/platform/useBackButton'
import { useEscapeKey } from '@/platform/useEscapeKey'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import type { ChromeProps } from './ChromeProps'

const HIDE_FADE = { transitionProperty: 'opacity', transitionDuration: 200 } as const
const EXIT = { duration: 280 }

/** The buttons on the left and right of the header. The character can be between them. */
export function ConversationHeader({ chrome }: { chrome: ChromeProps }) {
  const { header, interactive, closeHidden = false } = chrome
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const transcript = useTranscriptMorph()
  const [isSecondTap] = useState(createDoubleTapFilter)
  const closesTranscript = interactive && transcript.open
  useBackButton(closesTranscript, transcript.closeTranscript)
  useEscapeKey(closesTranscript, transcript.closeTranscript)
  const isNarrow = useIsNarrowWindow()
  const slotStyle = useSlotStyle(chrome)
  const shadow = useTranscriptShadow(transcript.progress)
  /** A double tap closes only the transcript, not the conversation as well. */
  function close() {
    if (isSecondTap(transcript.open ? 'closeTranscript' : 'closeConversation')) return
    if (transcript.open) transcript.closeTranscript()
    else chrome.onClose?.()
  }
  const look = { variant: header?.buttonVariant, style: [shadow, header?.buttonStyle] }

  return (
    <View
      pointerEvents="box-none"
      {...unreachableIf(!interactive || chrome.completePhase === 'header-out')}
      style={[styles.layer, { paddingTop: insets.top }]}
    >
      <TopNavBar
        background={header?.background ?? 'default'}
        style={[styles.bar, header?.barStyle]}
        left={
          <Animated.View style={[styles.slot, isNarrow && styles.narrow, slotStyle]}>
            <LeftButtons chrome={chrome} look={look} />
          </Animated.View>
        }
        right={
          <Animated.View style={slotStyle}>
            <Hideable hidden={closeHidden}>
              <NavButton
                {...look}
                icon={transcript.open ? 'chevronDown' : 'close'}
                aria-label={t(transcript.open ? 'new.conversation.backToVoice' : 'accessibility.close')}
                disabled={closeHidden}
                onPress={close}
              />
            </Hideable>
          </Animated.View>
        }
      />
    </View>
  )
}

type Look = Pick<ComponentProps<typeof NavButton>, 'variant' | 'style'>

function LeftButtons({ chrome, look }: { chrome: ChromeProps; look: Look }) {
  const { onBackPress, onHelp, onMenuPress, onWordBankPress, helpHidden = false } = chrome
  const { t } = useLocalization()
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

function Hideable({ hidden, children }: { hidden: boolean; children: ReactNode }) {
  return (
    <Animated.View {...unreachableIf(hidden)} style={[HIDE_FADE, { opacity: hidden ? 0 : 1 }]}>
      {children}
    </Animated.View>
  )
}

/** The buttons grow when the conversation opens, and shrink when it is complete. */
function useSlotStyle({ conversationProgress, completePhase }: ChromeProps) {
  const exit = useSwitchProgress(completePhase === 'header-out', EXIT)

  return useAnimatedStyle(() => {
    const entryProgress = conversationProgress?.get() ?? 1
    const exitProgress = exit.get()
    const scaleIn = interpolate(entryProgress, [0.55, 0.75, 0.9], [0, 1.08, 1], 'clamp')
    const scaleOut = interpolate(exitProgress, [0, 0.4, 1], [1, 1.08, 0], 'clamp')
    return {
      opacity:
        interpolate(entryProgress, [0.55, 0.75], [0, 1], 'clamp') *
        interpolate(exitProgress, [0, 0.5], [1, 0], 'clamp'),
      transform: [{ scale: scaleIn * scaleOut }],
    }
  })
}

/** While the transcript is open, the buttons have a shadow, so that they are visible in front of it. */
function useTranscriptShadow(progress: SharedValue<number>) {
  return useAnimatedStyle(() => {
    const alpha = interpolate(progress.get(), [0, 1], [0, 0.1], 'clamp')
    return { boxShadow: `0px 8px 25px rgba(0, 0, 0, ${alpha.toFixed(4)})` }
  })
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10 },
  bar: { backgroundColor: 'transparent' },
  slot: { flexDirection: 'row', alignItems: 'center', gap: grid.gutter },
  // With a larger gap, the second button would reach the character.
  narrow: { gap: spacing[8] },
})

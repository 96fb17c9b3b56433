import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue } from 'react-native-reanimated'
import { spacing } from '@/design/tokens'
import { useDelayedValue } from '@/design/useDelayedValue'
import { unreachableIf } from '@/platform/unreachableIf'
import { ConversationPromptText } from '../prompt/ConversationPromptText'
import { ConversationSubtitles, SUBTITLES_FADE_MS } from '../subtitles/ConversationSubtitles'
import type { ChromeProps } from './ChromeProps'

const STAGING_MS = 110
const BOTTOM = 160
const HIDE_FADE = { transitionProperty: 'opacity', transitionDuration: 150 } as const

type Props = {
  chrome: ChromeProps
  promptShown: boolean
  /** The character has arrived in the header. */
  settledInHeader: boolean
  touchable: boolean
  transcriptOpen: boolean
  progress: SharedValue<number>
  transcriptProgress: SharedValue<number>
}

/** The area below the header, in which the prompt or the subtitles are shown while the character is in the header. */
export function PromptSlot({
  chrome,
  promptShown,
  settledInHeader,
  touchable,
  transcriptOpen,
  progress,
  transcriptProgress,
}: Props) {
  const [availableHeight, setAvailableHeight] = useState<number>()
  const staged = useDelayedValue(promptShown, STAGING_MS, { first: false })
  const promptMounted = promptShown || staged
  const actionsMounted = promptShown && staged

  return (
    <Animated.View
      pointerEvents={touchable ? 'box-none' : 'none'}
      {...unreachableIf(transcriptOpen || Boolean(chrome.wordsHidden))}
      style={[styles.slot, HIDE_FADE, { opacity: chrome.wordsHidden ? 0 : 1 }]}
      // In a window without space for the slot, the text keeps its size.
      onLayout={(event) => setAvailableHeight(event.nativeEvent.layout.height || undefined)}
    >
      {promptMounted && (
        <ConversationPromptText
          text={chrome.api.speakPromptText}
          visible={promptShown}
          entranceDelay={chrome.api.subtitlesOpen ? SUBTITLES_FADE_MS : 0}
          hideActions={!actionsMounted}
          controlsVisible={actionsMounted && settledInHeader}
          progress={progress}
          transcriptProgress={transcriptProgress}
          availableHeight={availableHeight}
          language={chrome.api.promptLanguage}
          voice={chrome.api.promptVoice}
        />
      )}
      {chrome.api.subtitlesOpen && (
        <View pointerEvents="none" aria-hidden={promptMounted} style={[StyleSheet.absoluteFill, styles.subtitles]}>
          <ConversationSubtitles visible={!promptMounted} progress={progress} transcriptProgress={transcriptProgress} />
        </View>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  slot: {
    position: 'absolute',
    top: spacing[120],
    bottom: BOTTOM,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 4,
  },
  subtitles: { alignItems: 'center', justifyContent: 'center' },
})

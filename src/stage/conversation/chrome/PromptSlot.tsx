import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { spacing, tabletStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { getRiseProgress, getTextOpacity } from '@/words/supporting/textFade'
import { ConversationPromptText } from '../prompt/ConversationPromptText'
import { ConversationSubtitles, SUBTITLES_FADE_MS } from '../subtitles/ConversationSubtitles'
import type { ChromeProps } from './ChromeProps'

/** Distance by which the prompt rises when the character moves into the header. */
const RISE = 10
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
  const [availableHeight, setAvailableHeight] = useState(Number.POSITIVE_INFINITY)
  const { api } = chrome
  const stage = { progress, transcriptProgress }
  const riseStyle = useAnimatedStyle(() => ({
    opacity: getTextOpacity(stage),
    transform: [{ translateY: (1 - getRiseProgress(stage)) * RISE }],
  }))

  return (
    <Animated.View
      pointerEvents={touchable ? 'box-none' : 'none'}
      {...unreachableIf(transcriptOpen || Boolean(chrome.wordsHidden))}
      style={[styles.slot, HIDE_FADE, { opacity: chrome.wordsHidden ? 0 : 1 }]}
      // In a window without space for the slot, the text keeps its size.
      onLayout={(event) => setAvailableHeight(event.nativeEvent.layout.height || Number.POSITIVE_INFINITY)}
    >
      {/* As high as the slot, so that a text that fades out stays in its place. */}
      <Animated.View
        pointerEvents="box-none"
        style={[styles.column, isTablet && tabletStyles.contentColumn, riseStyle]}
      >
        {promptShown && api.speakPromptText && (
          <ConversationPromptText
            key={api.speakPromptText}
            text={api.speakPromptText}
            entranceDelay={SUBTITLES_FADE_MS}
            controlsVisible={settledInHeader}
            availableHeight={availableHeight}
            language={api.promptLanguage}
            voice={api.promptVoice}
          />
        )}
      </Animated.View>
      {api.subtitlesOpen && (
        <View pointerEvents="none" aria-hidden={promptShown} style={[StyleSheet.absoluteFill, styles.subtitles]}>
          <ConversationSubtitles visible={!promptShown} progress={progress} transcriptProgress={transcriptProgress} />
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
    zIndex: 4,
  },
  column: { width: '100%', height: '100%', justifyContent: 'center', paddingHorizontal: spacing[24] },
  subtitles: { alignItems: 'center', justifyContent: 'center' },
})

import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import type { Voice } from '@/core/constants'
import { spacing, tabletStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { usePlayAudio } from '@/voice/usePlayAudio'
import { getRiseProgress, getTextOpacity, type StageProgress } from '@/words/supporting/textFade'
import { PROMPT_FADE_MS, PromptContent } from './PromptContent'

const RISE = 10

export type PromptProps = {
  text?: string
  visible: boolean
  language: string
  voice: Voice
  /** Time for the subtitles to fade out before the text appears, in ms. */
  entranceDelay?: number
  controlsVisible?: boolean
  hideActions?: boolean
  /** The text shrinks until it fits into this height. Undefined: no limit. */
  availableHeight?: number
}

/** A text that the learner should say, with its translation, romanization and audio. */
export function ConversationPromptText({
  text = '',
  visible,
  progress,
  transcriptProgress,
  ...content
}: PromptProps & StageProgress) {
  const [shownText, setShownText] = useState(text)
  const opacity = useSharedValue(0)
  const speech = usePlayAudio()
  const hasVisibleText = visible && text !== ''
  const isCurrent = hasVisibleText && text === shownText

  // Fade the old text out before showing a new one.
  useEffect(() => {
    if (isCurrent) return
    let isLatest = true
    const swap = () => {
      if (isLatest && hasVisibleText) setShownText(text)
    }
    opacity.set(withTiming(0, { duration: PROMPT_FADE_MS }, (finished) => finished && scheduleOnRN(swap)))
    return () => {
      isLatest = false
    }
  }, [isCurrent, hasVisibleText, text, opacity])

  const style = useAnimatedStyle(() => {
    const stage = { progress, transcriptProgress }
    return {
      opacity: opacity.get() * getTextOpacity(stage),
      transform: [{ translateY: (1 - getRiseProgress(stage)) * RISE }],
    }
  })

  return (
    <Animated.View pointerEvents="box-none" style={[styles.column, isTablet && tabletStyles.contentColumn, style]}>
      <PromptContent
        {...content}
        key={shownText}
        text={shownText}
        visible={visible}
        speech={speech}
        isCurrent={isCurrent}
        opacity={opacity}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ column: { width: '100%', paddingHorizontal: spacing[24] } })

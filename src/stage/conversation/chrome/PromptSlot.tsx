import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { spacing } from '@/design/tokens'
import { useDelayedValue } from '@/design/useDelayedValue'
import { ConversationPromptText } from '../prompt/ConversationPromptText'
import { ConversationSubtitles } from '../subtitles/ConversationSubtitles'
import type { ChromeProps } from './ChromeProps'

const STAGING_MS = 110
const BOTTOM = 160

type Props = {
  chrome: ChromeProps
  promptShown: boolean
  /** The character has arrived in the header. */
  settledInHeader: boolean
  touchable: boolean
  progress: SharedValue<number>
  transcriptProgress: SharedValue<number>
}

/** The middle of the stage while the character is in the header: a text to say, or the tutor's words. */
export function PromptSlot({ chrome, promptShown, settledInHeader, touchable, progress, transcriptProgress }: Props) {
  const [availableHeight, setAvailableHeight] = useState(0)
  const staged = useDelayedValue(promptShown, STAGING_MS, false)
  const promptMounted = promptShown || staged

  return (
    <View
      pointerEvents={touchable ? 'box-none' : 'none'}
      style={styles.slot}
      onLayout={(event) => setAvailableHeight(event.nativeEvent.layout.height)}
    >
      {promptMounted && (
        <ConversationPromptText
          text={chrome.promptText}
          visible={promptShown}
          hideActions={!promptShown || !staged}
          controlsVisible={promptShown && staged && settledInHeader}
          progress={progress}
          transcriptProgress={transcriptProgress}
          availableHeight={availableHeight}
          language={chrome.promptLanguage}
          voice={chrome.promptVoice}
          onPlaybackChange={chrome.onPromptPlaybackChange}
        />
      )}
      {chrome.subtitlesOpen && (
        <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.subtitles]}>
          <ConversationSubtitles visible={!promptMounted} progress={progress} transcriptProgress={transcriptProgress} />
        </View>
      )}
    </View>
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

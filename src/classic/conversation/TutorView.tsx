import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { useBrimoMagnitudes } from '@/voice/useBrimoMagnitudes'
import { StyledText } from '../controls/StyledText'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { BRIMO_SIZE, sessionVisualizer } from '../tutor/visualizerPlaces'
import { AnimatedSubtitle } from './AnimatedSubtitle'
import { useShowsSubtitles } from './SubtitlesToggle'
import type { ClassicConversation } from './useClassicConversation'

/** Until then the notice about connecting stands in the hint's place. */
const CONNECTING_FADE_MS = 300

/** The tutor while it is awaited or speaks; a tap cuts it off. */
export function TutorView({ conversation }: { conversation: ClassicConversation }) {
  const { t } = useLocalization()
  const { phase, livekit, subtitles, interrupt } = conversation
  const magnitudes = useBrimoMagnitudes(livekit.agentAudioTrack)
  const showsSubtitles = useShowsSubtitles()
  const isSpeaking = phase !== 'connecting'
  return (
    <PressableFeedback onPress={interrupt} style={styles.view}>
      <View ref={sessionVisualizer}>
        <BrimoVisualizer
          status={isSpeaking ? 'active' : 'paused'}
          minimizeHeight
          size={BRIMO_SIZE.SESSION}
          magnitudes={magnitudes}
        />
      </View>
      <AnimatedSubtitle words={subtitles} visible={showsSubtitles} />
      {isSpeaking && (
        <Animated.View entering={FadeIn.delay(CONNECTING_FADE_MS)} style={styles.hint}>
          <StyledText type="small" color="dark-grey">
            {t('speak.conversation.tapToInterrupt')}
          </StyledText>
        </Animated.View>
      )}
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1, width: '100%', alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  hint: { position: 'absolute', bottom: 0 },
})

/*
 * Fills the screen with the animated tutor, its subtitle and a hint, all inside one pressable
 * area. The conversation's status decides between a paused and an active tutor, and the subtitle
 * follows the learner's preference. During the transition into the session, the tutor ignores the
 * live voice levels so that it matches the copy in front of it.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { StyledText } from '../controls/StyledText'
import { useSessionTransition } from '../session/useSessionTransition'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { BRIMO_SIZE, sessionVisualizer } from '../tutor/visualizerLayout'
import { AnimatedSubtitle } from './AnimatedSubtitle'
import { useShowsSubtitles } from './SubtitlesToggle'
import type { ClassicConversation } from './useClassicConversation'

/** The tutor while it connects or speaks. A tap interrupts its answer. */
export function TutorView({ conversation }: { conversation: ClassicConversation }) {
  const { t } = useLocalization()
  const { conv, status, interrupt } = conversation
  // While `SessionTransition` fades out a copy of the tutor in front of this one, both must keep the same pose.
  const isCopyVisible = useSessionTransition(({ direction }) => direction === 'toSession')
  const showsSubtitles = useShowsSubtitles()
  // While connecting there is no answer to interrupt, so the hint is left out. The area can still
  // be pressed, but `interrupt` returns early unless the status is `AI_RESPONDING`.
  const isConnecting = status === 'CONNECTING'
  return (
    <PressableFeedback onPress={interrupt} style={styles.view}>
      <View ref={sessionVisualizer}>
        <BrimoVisualizer
          status={isConnecting ? 'paused' : 'active'}
          minimizeHeight
          size={BRIMO_SIZE.SESSION}
          magnitudes={isCopyVisible ? undefined : conv.brimoMagnitudes}
        />
      </View>
      <AnimatedSubtitle visible={showsSubtitles} />
      {!isConnecting && (
        <StyledText type="small" color="dark-grey" style={styles.hint}>
          {t('speak.conversation.tapToInterrupt')}
        </StyledText>
      )}
    </PressableFeedback>
  )
}

/**
 * The hint is positioned absolutely, so the centred tutor and subtitle don't move when it appears
 * after connecting.
 */
const styles = StyleSheet.create({
  view: { flex: 1, width: '100%', alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  hint: { position: 'absolute', bottom: 0 },
})

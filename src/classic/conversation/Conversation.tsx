/*
 * Draws a conversation from the state in `conversation` and sends the learner's actions back
 * through its functions. `status` picks the middle of the screen: the talk button while it is
 * LISTENING, otherwise the tutor, a pulsing circle or a connection notice. The timer, the help
 * button and the corner controls wait until `session` is set. `end` receives the cause,
 * `endSpokenTurn` follows a turn with speech, and `retryReconnect` follows a failed connection.
 * The state kept here is `isHeld`, which comes up from the talk button and locks the help button.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LinearTransition } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { useAnnouncement } from '@/platform/focus/announce'
import { useBackButton } from '@/platform/screens/useBackButton'
import { BlockingMicSheet } from '@/stage/conversation/BlockingMicSheet'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { CloseButton } from '../controls/CloseButton'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { PulsingCircle } from '../controls/PulsingCircle'
import { StyledText } from '../controls/StyledText'
import { TALK_BUTTON_SIZE } from '../controls/talk/geometry'
import { LiveKitRecordingButton } from '../controls/talk/LiveKitRecordingButton'
import { useSafeModal } from '../controls/useSafeModal'
import { ConnectingToast } from './ConnectingToast'
import { ConversationTimer } from './ConversationTimer'
import { HelpMenu, type HelpMenuAction } from './HelpMenu'
import { SubtitlesToggle } from './SubtitlesToggle'
import { useShowsTips } from './Tips'
import { TutorView } from './TutorView'
import type { ClassicConversation } from './useClassicConversation'

type ConversationProps = {
  conversation: ClassicConversation
  helpMenuActions: HelpMenuAction[]
  // `headerRight` and `footerLeft` are shown as soon as the agent has started the session.
  headerRight?: ReactNode
  footerLeft?: ReactNode
  /** Shown above the talk button during the learner's turn. */
  speakPrompt?: ReactNode
  /**
   * Rendered last in the screen, so an absolutely positioned child lies over the bars and the
   * middle.
   */
  children?: ReactNode
}

/** The screen of a conversation, with the tutor or the talk button in the middle and controls in the corners. */
export function Conversation({
  conversation,
  helpMenuActions,
  headerRight,
  footerLeft,
  speakPrompt,
  children,
}: ConversationProps) {
  const { t } = useLocalization()
  const { conv, status, session, end } = conversation
  const { showSafeModal } = useSafeModal()
  const [isHeld, setIsHeld] = useState(false)
  // Going back takes the same path as the close button: the conversation ends with the cause
  // "user_closed" instead of the screen just being left.
  useBackButton(true, () => end('user_closed'))
  // Help is limited to the learner's turn, and locked during a press so that a second finger can't
  // open the menu while the talk button is held.
  const canAskForHelp = status === 'LISTENING' && !isHeld
  const openHelp = () =>
    showSafeModal((close) => <HelpMenu actions={helpMenuActions} close={close} />, {
      label: t('accessibility.help'),
    })
  return (
    <View style={styles.screen}>
      <SpokenTitle>{t('new.conversation.history.fallback.title')}</SpokenTitle>
      <View style={styles.bar}>
        <View>
          <CloseButton size={40} onPress={() => end('user_closed')} />
          {session && <ConversationTimer timeLimit={session.timeLimit} onExpire={() => end('timer_expired')} />}
        </View>
        <View style={styles.corner}>
          {session && headerRight}
          {session && status === 'AI_RESPONDING' && <SubtitlesToggle />}
        </View>
      </View>

      <View style={styles.middle}>
        {status === 'LISTENING' ? (
          <LearnerTurn conversation={conversation} speakPrompt={speakPrompt} onHeldChange={setIsHeld} />
        ) : (
          <TutorOrStatus conversation={conversation} />
        )}
      </View>

      <View style={styles.bar}>
        <View>{session && footerLeft}</View>
        {session && (
          <PressableFeedback aria-label={t('accessibility.help')} disabled={!canAskForHelp} onPress={openHelp}>
            <Ionicons name="help" size={scaledFontSize(34)} />
          </PressableFeedback>
        )}
      </View>
      {status === 'CONNECTING' && <ConnectingToast />}
      <BlockingMicSheet visible={conv.micPermissionPending} onGranted={conv.resolveMicPermission} />
      {children}
    </View>
  )
}

type LearnerTurnProps = Pick<ConversationProps, 'conversation' | 'speakPrompt'> & {
  /**
   * Must stay the same function between renders. It is a dependency of the effect in
   * `LearnerTurn`, so a new function would run the cleanup and report false in the middle of a
   * press. A state setter such as `setIsHeld` meets this.
   */
  onHeldChange: (held: boolean) => void
}

/**
 * Mounted only while the status is LISTENING, so the talk button is created anew each time the
 * status returns to it. This matters because a button stays in the phase "finished" after a turn
 * with speech, and then ignores presses.
 */
function LearnerTurn({ conversation, speakPrompt, onHeldChange }: LearnerTurnProps) {
  // In browsers, a `layout` animation runs only if its view renders again, and the React Compiler would prevent that.
  // `useShowsTips` renders this component when tips are switched on or off, so that the talk button glides to its new
  // position.
  'use no memo'
  useShowsTips()
  const { conv, handsFree, endSpokenTurn } = conversation
  // `LiveKitRecordingButton` may be removed before it reports that the learner has released it.
  useEffect(() => () => onHeldChange(false), [onHeldChange])
  // Speech that the app plays must not be recorded as an answer. So hands-free recording waits until it has ended, and
  // a press on the talk button stops it.
  return (
    <>
      {speakPrompt}
      <Animated.View layout={LinearTransition.duration(200)} style={styles.talkButton}>
        {handsFree && conv.promptPlaying ? (
          <PulsingCircle color={classicColors.primary} containerSize={60} />
        ) : (
          <LiveKitRecordingButton
            setMicEnabled={conv.setMicEnabled}
            localMicTrack={conv.livekit.localMicTrack}
            autoRecord={handsFree}
            autoStopRecord={handsFree}
            startListening={() => {
              // Playback stops before the press is reported. That report also locks the help
              // button until one of the two stop callbacks or the cleanup above releases it.
              interruptPlayback()
              onHeldChange(true)
            }}
            stopListening={() => {
              // This callback is for a turn with speech and comes once the microphone is off, so
              // the turn can be handed over here. A press without speech goes to
              // `stopListeningNoResponse` instead: it only releases the help button, and the
              // learner can press again in the same turn.
              onHeldChange(false)
              endSpokenTurn()
            }}
            stopListeningNoResponse={() => onHeldChange(false)}
          />
        )}
      </Animated.View>
    </>
  )
}

/**
 * Handles each status except LISTENING, which `Conversation` treats itself. CONNECTING and
 * AI_RESPONDING have no case of their own and fall through to `TutorView`; while connecting,
 * `Conversation` adds its toast to that.
 */
function TutorOrStatus({ conversation }: Pick<ConversationProps, 'conversation'>) {
  const { t } = useLocalization()
  const { conv, status } = conversation
  switch (status) {
    case 'AI_PROCESSING':
      return <PulsingCircle color={classicColors.primary} containerSize={60} />
    case 'RECONNECTING':
      return (
        <View style={styles.connection}>
          <PulsingCircle color={classicColors.primary} containerSize={60} />
          <ConnectionNotice>{t('speak.connection.reconnecting')}</ConnectionNotice>
        </View>
      )
    // The ring stands still where the pulsing circle was, and the whole area is the retry button,
    // so a press on the ring, the text or the space between them tries again.
    case 'CONNECT_FAILED':
      return (
        <PressableFeedback onPress={conv.retryReconnect} style={styles.connection}>
          <View style={styles.failedRing} />
          <ConnectionNotice>{t('speak.connection.failed')}</ConnectionNotice>
        </PressableFeedback>
      )
    default:
      return <TutorView conversation={conversation} />
  }
}

/**
 * Takes a plain string, because the same value is both announced and drawn. Its style puts it at
 * the bottom of the box without taking up space, so the circle or ring stays exactly in the
 * centre.
 */
function ConnectionNotice({ children }: { children: string }) {
  useAnnouncement(children)
  return (
    <StyledText type="smallBold" style={styles.connectionText}>
      {children}
    </StyledText>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: classicColors.white },
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 640,
    minHeight: 56,
    alignSelf: 'center',
    paddingHorizontal: 24,
  },
  corner: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 16, height: 44 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  // The size is fixed, so that nothing moves while `PulsingCircle` replaces the button.
  talkButton: { width: TALK_BUTTON_SIZE, height: TALK_BUTTON_SIZE, alignItems: 'center', justifyContent: 'center' },
  connection: { width: '100%', height: 300, alignItems: 'center', justifyContent: 'center' },
  connectionText: { position: 'absolute', bottom: 0 },
  failedRing: { width: 120, height: 120, borderWidth: 8, borderColor: classicColors.black, borderRadius: 60 },
})

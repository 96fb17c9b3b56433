/*
 * Drives the voice engine directly, with plain text and bars in place of the tutor's stage. The
 * conversation API from the provider is the centre: the buttons call its operations, and its
 * status, magnitudes and connection state come back through rendering. Subtitles and transcript
 * arrive by their own stores. Two hooks stand in for work that the stage does, the microphone in
 * hands-free mode and the report that the tutor is ready to speak; without the second, nothing on
 * this page would send that report after a pause.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { ensureAnonSession } from '@/core/account/anonymousSession'
import { connectSession, createSession } from '@/core/api/conversations'
import { type ClientCapabilities, getClientCapabilities } from '@/core/device'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { VOICE_PREVIEW_AUDIO } from '@/core/voicePreviews'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { colors, grid, spacing } from '@/design/tokens'
import { ConversationProvider } from '@/stage/conversation/ConversationProvider'
import { ConversationWaveIntensityProbe } from '@/stage/conversation/ConversationWaveIntensityProbe'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import type { ConversationApi } from '@/voice/ConversationApi'
import { joinConversation } from '@/voice/joinConversation'
import { playBrimoLocalWav } from '@/voice/playback/localSounds'
import { usePlayAudio } from '@/voice/playback/usePlayAudio'
import { useAutoListening } from '@/voice/turns/useAutoListening'
import { notifyBrimoCoreEvent } from '@/voice/tutor/useBrimoCoreStore'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useSubtitleWordsStore } from '@/voice/tutor/useSubtitleWordsStore'

/** A conversation without the stage. Shows the engine's state, and has a button for each operation. */
export function VoicePage() {
  return (
    <ConversationProvider>
      <ScrollView contentContainerStyle={styles.page}>
        <Conversation />
      </ScrollView>
    </ConversationProvider>
  )
}

/**
 * Separate from `VoicePage`, because the context is available only below the provider.
 */
function Conversation() {
  const { conv } = useConversationContext()
  const statuses = useHistory(conv.status)
  const subtitles = useSubtitleWordsStore((store) => store.words)
  useHandsFree(conv)
  useSimulatedCharacter(conv)
  return (
    <>
      <AppText testID="status" variant="headingL">
        {conv.status}
      </AppText>
      <AppText testID="statuses">{statuses.join(' ')}</AppText>
      <AppText testID="room">{[conv.livekit.connectionState, conv.livekit.disconnectReason].join(' ').trim()}</AppText>
      <View style={styles.row}>
        {conv.brimoMagnitudes.map((magnitude, band) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: four bands, always the same
          <Bar key={band} value={magnitude} maxValue={220} />
        ))}
        <Bar value={conv.userWaveIntensity} maxValue={1} />
      </View>
      <ConversationWaveIntensityProbe track={conv.livekit.localMicTrack} intensity={conv.userWaveIntensity} />
      <Operations conv={conv} />
      <AppText variant="bodyLabelL">{conv.speakPromptText}</AppText>
      <AppText testID="subtitles">{subtitles.join('')}</AppText>
      <Transcript />
    </>
  )
}

/**
 * The table is built again at each render, so its entries use the current API: the same Subtitles
 * button closes them when open and opens them when closed.
 */
function Operations({ conv }: { conv: ConversationApi }) {
  const { playTTS, status } = usePlayAudio()
  // Read once with `getState()`, without a subscription: this component needs the function, not
  // the preferences.
  const { updatePreferences } = useUserPreferencesStore.getState()
  const operations: Record<string, () => unknown> = {
    Join: () => join(conv, getClientCapabilities()),
    // Joins without client capabilities. The app, not the server, then detects the end of a hands-free turn.
    'Join simply': () => join(conv),
    'Hands-free on': () => updatePreferences({ hands_free_mode: true }),
    'Hands-free off': () => updatePreferences({ hands_free_mode: false }),
    'Press briefly': () => hold(conv, 200),
    'Hold and speak': () => hold(conv, 2500),
    'Type a turn': () => conv.submitTextTurn('Un café, por favor.'),
    Tap: conv.handleInterruptTap,
    Pause: conv.pauseResponse,
    Repeat: conv.requestRepeat,
    Explain: conv.requestExplain,
    Park: conv.park,
    Unpark: () => conv.unpark({ tutorAnswers: false }),
    Subtitles: conv.subtitlesOpen ? conv.closeSubtitles : conv.openSubtitles,
    Retry: conv.retryReconnect,
    // The name is also the React key, so this button is mounted anew whenever the playback status
    // changes.
    [`Speak (${status})`]: () => playTTS('Buenos días', 'Spanish', 'sage'),
    'Hear a preview': () => playBrimoLocalWav(VOICE_PREVIEW_AUDIO.coral),
    End: conv.beginEnd,
    Leave: conv.endAndLeaveRoom,
  }
  return (
    <View style={styles.row}>
      {Object.entries(operations).map(([name, run]) => (
        <Button key={name} size="small" variant="blue100" onPress={() => void run()}>
          {name}
        </Button>
      ))}
    </View>
  )
}

async function join(conv: ConversationApi, clientCapabilities?: ClientCapabilities) {
  // Set when the session has been created, so the measurement covers the time from there until the
  // join resolves and leaves out the creation. A join that throws records nothing.
  let createdAt = 0
  conv.beginConversation()
  await joinConversation(conv, {
    mode: 'session',
    async create({ deviceInfo }) {
      // The session request waits for this, so that an account exists by the time it is made.
      await ensureAnonSession()
      return createSession({ deviceInfo, clientCapabilities })
    },
    connect: connectSession,
    onCreated() {
      createdAt = performance.now()
    },
  })
  // `npm run measure` reads this.
  performance.measure('join', { start: createdAt })
}

/**
 * The time counts from when the start has resolved, so a slow start doesn't shorten the hold. The
 * promise resolves once the timer is set, before the release.
 */
async function hold(conv: ConversationApi, milliseconds: number) {
  await conv.handlePushToTalkStart()
  setTimeout(conv.handlePushToTalkEnd, milliseconds)
}

/** Keeps the microphone on in hands-free mode, as the stage does. */
function useHandsFree(conv: ConversationApi) {
  // If the server detects the end of a turn, the microphone just has to stay on. Otherwise the app
  // listens for silence itself and reports it through `onSilence`. Both apply only while
  // `autoListeningActive` is true.
  const listening = conv.serverTurnDetectionEnabled ? 'mic-only' : 'auto-listen'
  useAutoListening({
    mode: conv.autoListeningActive ? listening : 'off',
    localMicTrack: conv.livekit.localMicTrack,
    setMicEnabled: conv.setMicEnabled,
    onSilence: conv.handleAutoSilence,
  })
}

/** After a pause, reports that the tutor is ready to speak. On the stage, the tutor's animation reports this. */
function useSimulatedCharacter({ awaitingResumeSpeaking }: ConversationApi) {
  useEffect(() => {
    if (!awaitingResumeSpeaking) return
    // The cleanup cancels the report if the wait ends within the 300 ms or the page closes, so a
    // late one can't reach a later state.
    const timer = setTimeout(() => notifyBrimoCoreEvent('speakingReady'), 300)
    return () => clearTimeout(timer)
  }, [awaitingResumeSpeaking])
}

function useHistory(value: string) {
  const [history, setHistory] = useState([value])
  // Setting state while rendering makes React render again at once, and the check then finds the
  // value at the end and stops. Only the last entry is compared, so going from one status to
  // another and back gives three entries. A thirteenth entry pushes out the oldest.
  if (history.at(-1) !== value) setHistory([...history, value].slice(-12))
  return history
}

function Bar({ value, maxValue }: { value: SharedValue<number>; maxValue: number }) {
  // Heights run from 4 at silence to 84: a magnitude of 110 with a maximum of 220 gives 4 + 80 ·
  // 0.5 = 44. `Math.min` stops louder values from growing the bar further.
  const style = useAnimatedStyle(() => ({ height: 4 + 80 * Math.min(1, value.get() / maxValue) }))
  return <Animated.View testID="bar" style={[styles.bar, style]} />
}

function Transcript() {
  const messages = useLiveTranscriptStore((state) => state.messages)
  // Shows the last ten messages. Their ids are the keys, so a turn keeps its element while its
  // text grows.
  return messages.slice(-10).map(({ id, role, text }) => <AppText key={id} testID="turn">{`${role}: ${text}`}</AppText>)
}

const styles = StyleSheet.create({
  page: { padding: grid.margin, gap: spacing[16] },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', gap: spacing[8], minHeight: spacing[80] },
  bar: { width: spacing[32], borderRadius: spacing[16], backgroundColor: colors.surfaces.accent },
})

/*
 * Runs the header and the prompt slot against the real conversation hook, with a simulated room in
 * place of the voice SDK. The first tests send touches with chosen time stamps, to separate when a
 * tap was made from when it is handled. The last one drives a session up to the learner's turn and
 * checks that a prompt does not stop the listening. Fake timers control all waiting.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { makeMutable } from 'react-native-reanimated'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { useAuth } from '@/core/account/useAuth'
import type { User } from '@/core/records/user'
import '@/platform/touch/browserTaps'
import { FakeRoom } from '@/voice/testing/FakeRoom'
import { useConversation } from '@/voice/useConversation'
import { WordInfoProvider } from '@/words/WordInfoProvider'
import { openTranscript, useTranscriptMorphStore } from '../../transcript/useTranscriptMorph'
import { ConversationHeader } from './ConversationHeader'
import { PromptSlot } from './PromptSlot'

jest.mock('react-native-svg', () => ({ __esModule: true, default: () => null }))
jest.mock('expo-router', () => ({ useIsFocused: () => true }))
jest.mock('@/platform/sound/voiceRoomSdk', () => jest.requireActual('@/voice/testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/sound/trackProcessors', () => jest.requireActual('@/voice/testing/fakeTrackProcessors'))
jest.mock('@/platform/sound/microphonePermission', () => ({
  getMicrophonePermissionStatus: async () => ({ status: 'granted' }),
  watchMicrophonePermission: () => () => {},
}))
// This promise never settles, so the speech of a prompt stays in the loading state that the last
// test needs.
jest.mock('@/core/api/language', () => ({ fetchTTS: () => new Promise(() => {}) }))

const PHONE = { frame: { x: 0, y: 0, width: 402, height: 874 }, insets: { top: 47, bottom: 34, left: 0, right: 0 } }
/**
 * One constant value serves as both progress values of the slot. At 1, the character counts as
 * arrived in the header.
 */
const progress = makeMutable(1)
const onClose = jest.fn()
const events = { onDataMessage() {}, onAnalyticsEvent() {} }
let conv: ReturnType<typeof useConversation>

/** The controls of a talk, with the real engine and a simulated room. */
function TalkControls() {
  // Assigned on each render, so the tests read the latest state of the engine and can call its
  // methods from outside.
  conv = useConversation(events)
  const chrome = { api: conv, active: true, interactive: true, onClose }
  return (
    <SafeAreaProvider initialMetrics={PHONE}>
      <WordInfoProvider>
        <ConversationHeader chrome={chrome} />
        <PromptSlot
          chrome={chrome}
          promptShown={conv.isListening && !!conv.speakPromptText}
          settledInHeader
          touchable
          transcriptOpen={false}
          progress={progress}
          transcriptProgress={progress}
        />
      </WordInfoProvider>
    </SafeAreaProvider>
  )
}

const press = (name: string) => fireEvent.click(screen.getByLabelText(name))
/** Sends an event of a tap. `madeAt` is its time stamp in ms. The app may handle it later. */
function send(type: 'pointerdown' | 'click', name: string, madeAt: number) {
  // `timeStamp` is a read-only getter on the event's prototype. Defining an own property on the
  // instance is what lets a test choose it.
  const event = new MouseEvent(type, { bubbles: true, detail: 1 })
  fireEvent(screen.getByLabelText(name), Object.defineProperty(event, 'timeStamp', { value: madeAt }))
}
/**
 * The async variant also lets promises run between timers, which the connection steps depend on.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => {
  jest.useFakeTimers()
  onClose.mockClear()
})
afterEach(() => jest.useRealTimers())

// The gap between the time stamps decides, not the delay in handling. Taps 200 ms apart count as
// one double tap although 900 ms pass between the clicks, while taps 400 ms apart count as two
// although no time passes.
it.each([
  ['closes only the transcript with a double tap, even if the app is slow', [1000, 1200], { delayMs: 900 }, 0],
  ['closes the talk with a later tap, even if the app handles both at once', [5000, 5400], { delayMs: 0 }, 1],
] as const)('%s', async (_, [first, second], { delayMs }, closings) => {
  render(<TalkControls />)
  act(openTranscript)
  // A busy browser sends the clicks only after both touches.
  for (const madeAt of [first, second]) send('pointerdown', 'Back to voice', madeAt)
  // The first click closes the transcript in both cases. Only the effect of the second one, on
  // 'Close', differs.
  send('click', 'Back to voice', first)
  await pass(delayMs)
  send('click', 'Close', second)
  expect(useTranscriptMorphStore.getState().phase).not.toBe('open')
  expect(onClose).toHaveBeenCalledTimes(closings)
})

it('keeps listening while the text of a prompt is still loading', async () => {
  useAuth.setState({ user: {} as User })
  render(<TalkControls />)
  await act(async () => {
    // The connection is started without being awaited. The following `pass(0)` lets it proceed
    // before the agent's message is sent through `FakeRoom.current`.
    conv.beginConversation()
    void conv.connectWithToken(async () => 'token')
  })
  await pass(0)
  await act(async () => FakeRoom.current.agentSends('session_initialized', { is_resumed: true }))
  await act(async () => conv.setSpeakPromptText('la cuenta'))
  await pass(2000) // the learner's turn begins a second after joining, if the tutor stays silent
  expect(conv.autoListeningActive).toBe(true)
  // Pressing 'Listen' requests speech that never arrives. Auto-listening must stay on during that
  // wait.
  press('Listen')
  await pass(1000)
  expect(conv.autoListeningActive).toBe(true)
})

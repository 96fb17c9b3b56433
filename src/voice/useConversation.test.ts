/*
 * Runs the whole conversation engine against a fake room, microphone and clock, and checks what a
 * screen would see and what the tutor would receive. A test starts the engine, lets the fake agent
 * send messages or make sound, and advances the time by hand. It then reads the rendered status,
 * the stores, or the messages recorded in `FakeRoom.sent`. The recording arrays, the fake's static
 * fields and the stores outlive a single test, so `beforeEach` resets those that the tests rely
 * on. Many expectations depend on exact durations, so changing one wait can move a test across a
 * limit of the engine.
 */
import type { Session } from '@supabase/supabase-js'
import { act, renderHook } from '@testing-library/react'
import { DisconnectReason, RoomEvent } from 'livekit-client'
import { useLayoutEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { tokenUpdateManager } from '@/core/backend'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { audioEvents } from '@/platform/sound/audioEvents'
import { playAudio, stopPlayback } from '@/platform/sound/audioPlayer'
import type { MicrophonePermission } from '@/platform/sound/microphonePermission'
import { usePlayAudio } from './playback/usePlayAudio'
import { FakeMicrophone, FakeRoom } from './testing/FakeRoom'
import { notifyBrimoCoreEvent } from './tutor/useBrimoCoreStore'
import { useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'
import { useSubtitleWordsStore } from './tutor/useSubtitleWordsStore'
import { useConversation } from './useConversation'

/**
 * Jest moves the `jest.mock` calls above the imports, and its Babel plugin lets a factory read
 * outer variables if their names begin with `mock`. Keep that prefix when renaming.
 */
let mockMicrophone: MicrophonePermission['status'] = 'granted'
/**
 * Each `fetchTTS` call replaces this with the resolver of its own promise, so calling it answers
 * the latest request.
 */
let finishLoading = (_audio: string) => {}
/**
 * Entries leave the two sets through the unsubscribe functions that the mocks return. `beforeEach`
 * does not empty them.
 */
const mockWatchers = new Set<() => void>()
const mockAbsenceListeners = new Set<() => void>()

// A hoisted factory cannot rely on the imports of this module, so it loads the fake itself.
jest.mock('@/platform/sound/voiceRoomSdk', () => jest.requireActual('./testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/sound/trackProcessors', () => jest.requireActual('./testing/fakeTrackProcessors'))
jest.mock('@/platform/sound/audioPlayer', () => ({ playAudio: jest.fn(), stopPlayback: jest.fn() }))
jest.mock('@/core/api/language', () => ({
  // The promise stays pending until a test calls `finishLoading`, which keeps the player in its
  // loading state for as long as needed.
  fetchTTS: () =>
    new Promise((resolve) => {
      finishLoading = resolve
    }),
}))
jest.mock('@/platform/sound/microphonePermission', () => ({
  // The variable is read at each call, so a test can change the learner's decision in the middle
  // of a talk.
  getMicrophonePermissionStatus: async () => ({ status: mockMicrophone }),
  // Watchers are told that something changed but not what, so they have to ask for the status
  // again.
  watchMicrophonePermission: (onChange: () => void) => {
    mockWatchers.add(onChange)
    return () => mockWatchers.delete(onChange)
  },
}))

jest.mock('@/platform/runtime/longAbsence', () => ({
  onLongAbsence: (callback: () => void) => {
    mockAbsenceListeners.add(callback)
    return () => mockAbsenceListeners.delete(callback)
  },
}))

/**
 * Names of the analytics events in the order of their arrival. The callbacks below hold on to
 * these arrays, so they are emptied in place and not replaced.
 */
const reported: string[] = []
/** Types of the messages that the engine has passed on. */
const received: string[] = []
/** Every state that a screen has rendered. */
const rendered: { status: string; subtitlesOpen: boolean }[] = []

/**
 * Mounts the hook with callbacks that record what it reports. Tests act through `run` and read the
 * outcome through `conv`.
 */
function renderEngine() {
  const { result, unmount } = renderHook(() => {
    const conv = useConversation({
      onDataMessage: (type) => received.push(type),
      onAnalyticsEvent: (event) => reported.push(event),
    })
    const { status, subtitlesOpen } = conv
    // The effect runs once for each new pair of values, before the browser would paint. A state
    // that lasts for a single render is therefore recorded too, while renders that change neither
    // value add nothing.
    useLayoutEffect(() => void rendered.push({ status, subtitlesOpen }), [status, subtitlesOpen])
    return conv
  })
  return {
    unmount,
    // A getter, because the hook returns a new result with each render. A copy taken before `run`
    // would still show the old status afterwards.
    get conv() {
      return result.current
    },
    /** Runs an action, then lets `milliseconds` pass and all effects finish. */
    async run(action: () => unknown, milliseconds = 0) {
      await act(async () => {
        // The result is not awaited: joining may hang on purpose, and waiting for it would stop
        // the clock from advancing. An action that is expected to reject must therefore catch its
        // own error.
        void action()
        // Even 0 ms is useful, because the asynchronous version also lets pending promises
        // continue.
        await jest.advanceTimersByTimeAsync(milliseconds)
      })
    },
  }
}

/** Joins a room in which the tutor starts to speak. */
async function startConversation() {
  // Token 'first' is for joining and 'second' for joining again after a loss, so the token of the
  // current room tells which way the engine came in. The engine is left in AI_RESPONDING.
  const engine = renderEngine()
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'first',
      async () => 'second',
    )
  })
  // Needs a run of its own: the token arrives asynchronously, so no room has been joined yet while
  // the first action executes.
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', {}))
  return engine
}

/**
 * Plays one complete answer in 1000 ms: 100 ms of voice, then 900 ms of silence. That silence is
 * long enough to give the learner the turn after a normal answer, but not after a repeated one.
 */
async function tutorSpeaks({ run }: ReturnType<typeof renderEngine>) {
  const room = FakeRoom.current
  await run(() => room.agentSends('ai_response_started'))
  await run(() => room.agentSends('audio_generation_complete'))
  await run(() => room.agentSpeaks(true), 100)
  await run(() => room.agentSpeaks(false), 900)
}

beforeEach(() => {
  jest.useFakeTimers()
  FakeRoom.joined.length = 0
  FakeRoom.sent.length = 0
  // A settled gate lets a room be joined at once. Tests replace it with a pending or rejected
  // promise to delay or refuse the joining.
  FakeRoom.gate = Promise.resolve()
  FakeRoom.refusesMicrophone = false
  reported.length = 0
  received.length = 0
  rendered.length = 0
  mockMicrophone = 'granted'
  // Zustand merges the top level only, so this replaces the whole `preferences` object and drops
  // the choices of the previous test.
  useUserPreferencesStore.setState({ preferences: { hands_free_mode: false } })
})

it('shows subtitles from the first frame of an answer, if the learner wants them', async () => {
  useUserPreferencesStore.setState({ preferences: { show_subtitles: true } })
  await startConversation()
  expect(rendered).toContainEqual({ status: 'AI_RESPONDING', subtitlesOpen: true })
  // Looks at every recorded state and not at the last one, because subtitles that open one render
  // late would be right in the end but would flicker on the screen.
  expect(rendered).not.toContainEqual({ status: 'AI_RESPONDING', subtitlesOpen: false })
})

// The same tip arrives in both cases; the preference alone decides whether it becomes the prompt.
it.each([
  { show_tip: true, suggestion: 'Di hola.' },
  { show_tip: false, suggestion: undefined },
])('suggests what to say only if the learner wants it (show_tip: $show_tip)', async ({ show_tip, suggestion }) => {
  useUserPreferencesStore.setState({ preferences: { show_tip } })
  const engine = await startConversation()
  await tutorSpeaks(engine)
  await engine.run(() => FakeRoom.current.agentSends('session_tip', { tip: 'Di hola.' }))
  expect(engine.conv.speakPromptText).toBe(suggestion)
})

it('listens when the whole answer was heard, even if its voice is late, and paused for a moment', async () => {
  const engine = await startConversation()
  // Sets the sound and lets the given time pass in two steps, so that React can render after the
  // first 50 ms. For 700 ms the steps are 50 and 650.
  async function tutorIs(sound: 'heard' | 'silent', milliseconds: number) {
    await engine.run(() => FakeRoom.current.agentSpeaks(sound === 'heard'), 50)
    await engine.run(() => {}, milliseconds - 50)
  }
  await engine.run(() => FakeRoom.current.agentSends('audio_generation_complete'))
  // The voice is 2000 ms late, which is still below the 3000 ms after which the engine stops
  // waiting for it in the next test.
  await tutorIs('silent', 2000)
  await tutorIs('heard', 1000)
  await tutorIs('silent', 700) // between two sentences
  await tutorIs('heard', 1000)
  await engine.run(() => engine.conv.pauseResponse())
  await tutorIs('silent', 100)
  // A tap on a paused answer asks for it to go on. The character has to report that it is ready
  // before the agent resumes.
  await engine.run(() => engine.conv.handleInterruptTap(), 500)
  await engine.run(() => notifyBrimoCoreEvent('speakingReady'))
  // Around the pause it is silent for 100 + 500 + 500 = 1100 ms. An uninterrupted silence of 1000
  // ms ends the turn below, so the time of the pause must not count as the end of the answer.
  await tutorIs('silent', 500)
  await tutorIs('heard', 1000)
  expect(rendered.map(({ status }) => status)).not.toContain('LISTENING')
  await tutorIs('silent', 1000)
  expect(engine.conv.status).toBe('LISTENING')
})

it('listens if the voice of an answer never arrives, and again if no answer follows', async () => {
  const engine = await startConversation()
  await engine.run(() => FakeRoom.current.agentSends('audio_generation_complete'), 3000)
  expect(engine.conv.status).toBe('LISTENING')
  // The second limit is for an answer that is never announced: the engine still waits after 14
  // seconds and returns the turn within the 15th.
  await engine.run(() => engine.conv.submitTextTurn('Hola'), 14_000)
  expect(engine.conv.status).toBe('AI_PROCESSING')
  await engine.run(() => {}, 1000)
  expect(engine.conv.status).toBe('LISTENING')
})

it('follows the reports of the room where the voice cannot be measured', async () => {
  const engine = await startConversation()
  const { agent } = FakeRoom.current
  // Sets only the room's own report, without any sound to measure. The status must hold for 5000
  // ms, although a voice that is neither heard nor reported is given up after 3000 ms.
  agent.isSpeaking = true
  await engine.run(() => FakeRoom.current.agentSends('audio_generation_complete'), 5000)
  expect(engine.conv.status).toBe('AI_RESPONDING')
  agent.isSpeaking = false
  await engine.run(() => {}, 1000)
  expect(engine.conv.status).toBe('LISTENING')
})

it("gives the learner the turn in spite of a hum in the tutor's track, and keeps it there after a click", async () => {
  const engine = await startConversation()
  const { voice } = FakeRoom.current
  await tutorSpeaks(engine)
  await engine.run(() => engine.conv.submitTextTurn('Hola'))
  await engine.run(() => FakeRoom.current.agentSends('ai_response_started'))
  await engine.run(() => FakeRoom.current.agentSends('audio_generation_complete'))
  await engine.run(() => (voice.loudness = 1), 1000)
  // After a voice of 1, a steady 0.1 has to count as silence. If every sound above zero counted as
  // speech, the learner would never get the turn.
  await engine.run(() => (voice.loudness = 0.1), 4000)
  expect(engine.conv.status).toBe('LISTENING')

  // A sound of 50 ms is too short to take the turn away. The test of the subtitles shows that 200
  // ms of voice do bring AI_RESPONDING back.
  await engine.run(() => (voice.loudness = 1), 50)
  await engine.run(() => (voice.loudness = 0), 100)
  expect(engine.conv.status).toBe('LISTENING')
})

it('listens although the room reports an old voice for ever, as it does after a lost connection', async () => {
  const engine = await startConversation()
  // The report stays true from before the answer on. Here a voice is heard as well, and its
  // silence must count for more than the report.
  FakeRoom.current.agent.isSpeaking = true
  await tutorSpeaks(engine)
  await engine.run(() => {}, 5000)
  expect(engine.conv.status).toBe('LISTENING')
})

it('offers to try again if the tutor does not start the talk', async () => {
  const engine = renderEngine()
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'first',
      async () => 'second',
    )
  }, 19_000)
  expect(engine.conv.status).toBe('CONNECTING')
  await engine.run(() => {}, 1000)
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  // CONNECT_FAILED is not final: the room is still joined, so a late greeting starts the talk as
  // usual.
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', {})) // later than expected
  expect(engine.conv.status).toBe('AI_RESPONDING')
})

it('takes turns with push-to-talk, and ignores short presses', async () => {
  const engine = await startConversation()
  expect(engine.conv.status).toBe('AI_RESPONDING')
  expect(FakeRoom.current.mic.open).toBe(false)
  await tutorSpeaks(engine)
  expect(engine.conv.status).toBe('LISTENING')

  // Drops what was sent while the conversation began, so that the list below covers the two
  // presses alone.
  FakeRoom.sent.length = 0
  // A press of 200 ms is too short to be a turn, while the 400 ms of the next one are enough.
  await engine.run(() => engine.conv.handlePushToTalkStart(), 200)
  await engine.run(() => engine.conv.handlePushToTalkEnd())
  expect(engine.conv.status).toBe('LISTENING')
  await engine.run(() => engine.conv.handlePushToTalkStart(), 400)
  expect(FakeRoom.current.mic.open).toBe(true)
  await engine.run(() => engine.conv.handlePushToTalkEnd())

  expect(engine.conv.status).toBe('AI_PROCESSING')
  expect(FakeRoom.current.mic.open).toBe(false)
  // Two presses lead to one `get_response`. The short one sends nothing but `clear_input_audio`,
  // so its sound does not become part of the next turn.
  expect(FakeRoom.sent).toEqual(['clear_input_audio', 'clear_input_audio', 'clear_input_audio', 'get_response'])
  expect(reported).toEqual(['started', 'first_message_sent'])
  // A renewed token of the app has to reach the agent while the talk is running.
  await engine.run(() => tokenUpdateManager.notify('fresh'))
  expect(FakeRoom.sent.at(-1)).toBe('token_update {"token":"fresh"}')

  await engine.run(() => engine.conv.beginEnd(), 60_000)
  // The talk took 1000 ms for the answer and 200 + 400 ms for the presses. These 1600 ms are
  // reported as 2 seconds, and the 60 seconds after the end are not included.
  expect(FakeRoom.sent.at(-1)).toBe('end_conversation {"duration":2}')
})

it.each([
  ['an interrupted', 'handleInterruptTap', 'cancel_response'],
  ['a paused', 'pauseResponse', 'pause'],
] as const)('repeats %s answer aloud, and then listens', async (_, stop, sent) => {
  const engine = await startConversation()
  await engine.run(() => engine.conv[stop]())
  await engine.run(() => engine.conv.requestRepeat())
  expect(FakeRoom.sent.slice(-2)).toEqual([sent, 'repeat'])
  // A volume of 0 left over from stopping the answer would make the repetition inaudible.
  expect(FakeRoom.current.voice.volume).toBe(1)
  await tutorSpeaks(engine)
  // Together with the 900 ms in `tutorSpeaks` this makes 1700 ms of silence, enough to end a
  // repetition. The next test shows that 1400 ms are not.
  await engine.run(() => {}, 800) // a slow voice may pause for longer
  expect(engine.conv.status).toBe('LISTENING')
})

it('keeps the words of an answer during its pauses, and does not interrupt a slow repetition', async () => {
  useUserPreferencesStore.setState({ preferences: { show_subtitles: true } })
  const engine = await startConversation()
  // Reads the store anew at each call; a stored value would not follow the changes.
  const words = () => useSubtitleWordsStore.getState().words.join('')
  const room = FakeRoom.current
  await engine.run(() => room.agentWritesSubtitles('¿Qué ', 'tal?'))
  await engine.run(() => room.agentSends('audio_generation_complete'))
  // The second round starts in LISTENING. A voice that goes on after a long pause has to take the
  // turn back, and the words must survive both changes.
  for (const _sentence of ['first', 'second']) {
    await engine.run(() => room.agentSpeaks(true), 200)
    expect([engine.conv.status, words()]).toEqual(['AI_RESPONDING', '¿Qué tal?'])
    await engine.run(() => room.agentSpeaks(false), 900)
    expect([engine.conv.status, words()]).toEqual(['LISTENING', '¿Qué tal?'])
  }

  // From here on only the states of the repetition are compared.
  rendered.length = 0
  await engine.run(() => engine.conv.requestRepeat())
  // This word still belongs to the old answer, because no new one has been announced. It must not
  // appear in front of the repeated words.
  await engine.run(() => room.agentWritesSubtitles('a late word'))
  expect(words()).toBe('')
  await engine.run(() => room.agentSends('ai_response_started'))
  await engine.run(() => room.agentSends('audio_generation_complete'))
  for (const word of ['¿Qué ', 'tal?']) {
    await engine.run(() => room.agentWritesSubtitles(word))
    await engine.run(() => room.agentSpeaks(true), 500)
    // Pauses of 1400 ms must not pass the turn to the learner, so LISTENING is absent from the
    // rendered states, although 900 ms were enough in the loop above.
    await engine.run(() => room.agentSpeaks(false), 1400)
  }
  expect(rendered.map(({ status }) => status)).toEqual(['AI_PROCESSING', 'AI_RESPONDING'])
  expect(words()).toBe('¿Qué tal?')
})

it('repeats an interrupted answer aloud after a short loss of the connection', async () => {
  const engine = await startConversation()
  await engine.run(() => engine.conv.handleInterruptTap())
  // The room stays the same and merely reports two states, unlike `lose`, after which a new room
  // is joined.
  for (const state of ['reconnecting', 'connected']) {
    await engine.run(() => FakeRoom.current.emit(RoomEvent.ConnectionStateChanged, state))
  }
  await engine.run(() => engine.conv.requestRepeat())
  expect(FakeRoom.current.voice.volume).toBe(1)
})

it('resumes an answer when the character is ready, unless it was interrupted before', async () => {
  const engine = await startConversation()
  // Leaves the engine waiting: the answer is paused and the tap has asked for it to go on, but
  // `resume` is not sent before the character is ready.
  const pauseAndResume = async () => {
    await engine.run(() => engine.conv.pauseResponse())
    await engine.run(() => engine.conv.handleInterruptTap(), 600)
  }
  await pauseAndResume()
  await engine.run(() => {
    // The event comes twice, yet `resume` appears once in the list below.
    notifyBrimoCoreEvent('speakingReady')
    notifyBrimoCoreEvent('speakingReady')
  })
  await pauseAndResume()
  // A second tap while the engine is waiting cancels the answer. The event that follows must then
  // find nothing to resume, so `cancel_response` stays the last message.
  await engine.run(() => engine.conv.handleInterruptTap())
  await engine.run(() => notifyBrimoCoreEvent('speakingReady'))
  expect(FakeRoom.sent.slice(-4)).toEqual(['pause', 'resume', 'pause', 'cancel_response'])
})

it('keeps a parked conversation silent after the room was lost, until it is unparked', async () => {
  useUserPreferencesStore.setState({ preferences: { hands_free_mode: true } })
  // Losing a room is logged with `console.error`, which would clutter the output of the tests.
  jest.spyOn(console, 'error').mockReturnValue()
  const engine = await startConversation()
  await tutorSpeaks(engine)
  await engine.run(() => engine.conv.park())
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  // The new room has a voice and a microphone of its own, so both have to be silenced again after
  // the rejoin.
  expect(FakeRoom.current).toMatchObject({ token: 'second', voice: { volume: 0 }, mic: { open: false } })
  expect(engine.conv).toMatchObject({ status: 'PARKED', autoListeningActive: false })

  await engine.run(() => audioEvents.emit('onAudioInterruption', { type: 'began', shouldResume: false }))
  // The end of an interruption normally restores the volume. Here it must not, because the
  // conversation is still parked.
  await engine.run(() => audioEvents.emit('onAudioInterruption', { type: 'ended', shouldResume: true }))
  expect(FakeRoom.current.voice.volume).toBe(0)
  await engine.run(() => engine.conv.unpark({ tutorAnswers: false }))
  expect(FakeRoom.current.voice.volume).toBe(1)
  expect(engine.conv.autoListeningActive).toBe(true)
})

it('repeats a paused answer after the room was lost, because the new tutor cannot resume it', async () => {
  jest.spyOn(console, 'error').mockReturnValue()
  const engine = await startConversation()
  await engine.run(() => engine.conv.pauseResponse())
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  // Even a session that calls itself resumed does not have the paused audio. The tap therefore
  // sends `repeat`, where it would otherwise lead to `resume`.
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', { is_resumed: true }))
  await engine.run(() => engine.conv.handleInterruptTap())
  expect(FakeRoom.sent.at(-1)).toBe('repeat')
})

it('informs the tutor about a declined proposal when the lost room is back, but not in the next conversation', async () => {
  jest.spyOn(console, 'error').mockReturnValue()
  const engine = await startConversation()
  const declineWithoutRoom = async () => {
    // After SERVER_SHUTDOWN the engine does not rejoin by itself, unlike after ROOM_DELETED. This
    // leaves time to decline while there is no room.
    await engine.run(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
    await engine.run(() => engine.conv.declineProposal())
    expect(FakeRoom.sent).not.toContain('cancel_router')
  }
  await declineWithoutRoom()
  await engine.run(() => engine.conv.retryReconnect(), 1000)
  // The message was held back while the room was gone, and is delivered exactly once.
  expect(FakeRoom.sent.filter((message) => message === 'cancel_router')).toHaveLength(1)

  // Without this, the `cancel_router` of the first part would fail the check inside
  // `declineWithoutRoom`.
  FakeRoom.sent.length = 0
  await declineWithoutRoom()
  // A new conversation has to drop the message that is still waiting, or its tutor would hear of a
  // proposal that it never made.
  await engine.run(() => engine.conv.beginConversation())
  await engine.run(() => engine.conv.connectWithToken(async () => 'next'), 1000)
  expect(FakeRoom.current).toMatchObject({ token: 'next', state: 'connected' })
  expect(FakeRoom.sent).not.toContain('cancel_router')
})

it('keeps the tutor muted when a parked conversation ends', async () => {
  const engine = await startConversation()
  await tutorSpeaks(engine)
  await engine.run(() => engine.conv.park())
  await engine.run(() => engine.conv.beginEnd())
  // The last words of the tutor must not become audible because ending undoes the mute of `park`.
  expect(FakeRoom.current.voice.volume).toBe(0)
})

it('rejoins a deleted room with a fresh token and keeps the transcript', async () => {
  const engine = await startConversation()
  await engine.run(() => FakeRoom.current.agentSends('new_conversation_item', { id: '1', role: 'assistant' }))
  // The first message creates the entry, and this one adds its text and makes it final. The role
  // 'assistant' is stored as 'brimo'.
  await engine.run(() => FakeRoom.current.agentSends('update_convo_transcript', { id: '1', transcript: '¡Hola!' }))
  const reportedError = jest.spyOn(console, 'error').mockReturnValue()
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  expect(reportedError).toHaveBeenCalledWith('[useLiveKit] LiveKit disconnected')

  expect(FakeRoom.joined.map((room) => room.token)).toEqual(['first', 'second'])
  // After a rejoin in the middle of a talk the learner gets the turn without a new
  // `session_initialized`.
  expect(engine.conv.status).toBe('LISTENING')
  expect(useLiveTranscriptStore.getState().messages).toEqual([
    { id: '1', role: 'brimo', isFinal: true, text: '¡Hola!' },
  ])
})

it('keeps the valid words of the word bank until a conversation with a new transcript begins', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const engine = await startConversation()
  const words = () => useLiveTranscriptStore.getState().wordBank
  const pear = { text: 'la pera', translation: 'pear', id: 5, type: 'fruit' }
  // Of the three entries one is kept: the second has no text and the third has only a space.
  const word_bank = [pear, { translation: 'nothing' }, { text: ' ' }]
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', { word_bank }))
  // A session without a word bank must not erase the words that are already there.
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', {}))
  await engine.run(() => engine.conv.beginConversation({ preserveTranscript: true }))
  // The unknown type 'fruit' becomes null, and the `id` sent by the tutor is removed.
  expect(words()).toEqual([expect.objectContaining({ text: 'la pera', translation: 'pear', type: null })])
  expect(words()[0]).not.toHaveProperty('id')
  await engine.run(() => engine.conv.beginConversation())
  expect(words()).toEqual([])
})

it('does not join the room of a conversation after the next one has begun', async () => {
  const engine = renderEngine()
  let answerFirst = (_token: string) => {}
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      () =>
        new Promise((resolve) => {
          answerFirst = resolve
        }),
    )
  })
  await engine.run(() => engine.conv.beginEnd())
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'other')
  })
  // The token of the first conversation arrives when the second is already running, and must be
  // thrown away.
  await engine.run(() => answerFirst('left'))
  expect(FakeRoom.joined.map((room) => room.token)).toEqual(['other'])
})

it('starts the next conversation at once if the room of the last one could not be reached', async () => {
  const engine = renderEngine()
  // This promise never settles, so the first room stays unreachable for good. If the next
  // conversation waited for the old attempt to finish, it would never start.
  FakeRoom.gate = new Promise(() => {})
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'unreachable')
  })
  await engine.run(() => engine.conv.beginEnd())
  FakeRoom.gate = Promise.resolve()
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'next')
  }, 10)
  expect(FakeRoom.joined.map(({ token }) => token)).toEqual(['next'])
  expect(engine.conv.livekit.connectionState).toBe('connected')
})

it('waits for the microphone permission before it fetches a token', async () => {
  mockMicrophone = 'denied'
  const engine = renderEngine()
  const fetchToken = jest.fn(async () => 'token')
  const refused = jest.fn()
  await engine.run(() => {
    engine.conv.beginConversation()
    // The promise stays open while the engine asks for the permission. Ending the conversation
    // rejects it, so a caller does not wait for ever.
    engine.conv.connectWithToken(fetchToken).catch(refused)
  })
  expect(engine.conv.micPermissionPending).toBe(true)
  await engine.run(() => engine.conv.beginEnd())
  expect(refused).toHaveBeenCalledWith(expect.objectContaining({ name: 'MicrophonePermissionDeniedError' }))
  expect(fetchToken).not.toHaveBeenCalled()
})

// All three calls happen in one step, before the asynchronous answer about the permission arrives.
// An answer that comes after the end must not open the request.
it('does not ask for the microphone after the conversation has ended', async () => {
  mockMicrophone = 'denied'
  const engine = renderEngine()
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'token').catch(() => {})
    engine.conv.beginEnd()
  })
  expect(engine.conv.micPermissionPending).toBe(false)
})

it.each([
  ['opens it again in hands-free mode', true],
  ['keeps it closed with push-to-talk', false],
])('asks for the microphone when its permission is withdrawn during a talk, and %s', async (_, isHandsFree) => {
  const engine = await startConversation()
  await tutorSpeaks(engine)
  await engine.run(() => engine.conv.setMicEnabled(isHandsFree))
  // Changes the status first and notifies second, because the watchers read it again when they are
  // called.
  const decide = (status: typeof mockMicrophone) => {
    mockMicrophone = status
    for (const notify of mockWatchers) notify()
  }
  await engine.run(() => decide('denied'))
  expect(engine.conv.micPermissionPending).toBe(true)

  // Imitates the system, which closes the microphone when the permission is withdrawn. The engine
  // has to restore the state from before, whether open or closed.
  FakeRoom.current.mic.open = false
  await engine.run(() => decide('granted'))
  await engine.run(() => engine.conv.resolveMicPermission())
  expect(engine.conv.micPermissionPending).toBe(false)
  expect(FakeRoom.current.mic.open).toBe(isHandsFree)
})

it('requests only one answer when two screens detect the end of the turn', async () => {
  const engine = await startConversation()
  await tutorSpeaks(engine)
  // Both calls happen before React renders again, so the second still sees the old status. The
  // engine cannot rely on the rendered status to notice that the turn is over.
  await engine.run(() => {
    engine.conv.handleAutoSilence()
    engine.conv.handleAutoSilence()
  })
  expect(FakeRoom.sent.filter((message) => message === 'get_response')).toHaveLength(1)
})

// The first way is finished at once, the second within 5000 ms. Both must send `end_conversation`
// a single time.
it.each([
  ['endAndLeaveRoom', 0],
  ['beginEnd', 5000],
] as const)('leaves the room after `%s`, and removes the prompt', async (how, after) => {
  const engine = await startConversation()
  await engine.run(() => engine.conv.setSpeakPromptText('la cuenta'))
  await engine.run(() => engine.conv[how](), after)
  expect(engine.conv).toMatchObject({ status: 'IDLE', speakPromptText: undefined })
  await engine.run(() => {}, 200) // `end_conversation` is sent before the room closes
  expect(FakeRoom.current).toMatchObject({ state: 'disconnected', mic: { open: false } })
  expect(FakeRoom.sent.filter((message) => message.startsWith('end_conversation'))).toHaveLength(1)
})

it('ignores messages of the previous conversation once the next one has begun', async () => {
  const engine = await startConversation()
  // Keeps the old room, so that the message surely comes from it and not from a later one.
  const left = FakeRoom.current
  await engine.run(() => {
    engine.conv.beginEnd()
    engine.conv.beginConversation()
  })
  await engine.run(() => left.agentSends('session_initialized', {}))
  // If the old message counted, the status would be AI_RESPONDING.
  expect(engine.conv.status).toBe('CONNECTING')
})

it('leaves a room in which it cannot publish the microphone', async () => {
  const engine = await startConversation()
  jest.spyOn(console, 'error').mockReturnValue()
  jest.spyOn(console, 'warn').mockReturnValue()
  // Set after the start, so the first room has a microphone and only the rejoin fails.
  FakeRoom.refusesMicrophone = true
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  expect(FakeRoom.current).toMatchObject({ token: 'second', state: 'disconnected' })
})

it('offers a retry when the room is lost before the tutor has spoken', async () => {
  const engine = renderEngine()
  jest.spyOn(console, 'error').mockReturnValue()
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'first',
      async () => 'second',
    )
  })
  // The loss comes before `session_initialized`, so there is no talk to continue. After the retry
  // the engine waits for the greeting and does not go to LISTENING directly.
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  await engine.run(() => engine.conv.retryReconnect())
  await engine.run(() => FakeRoom.current.agentSends('session_initialized', {}))
  expect(engine.conv.status).toBe('AI_RESPONDING')
})

it('offers to try again after a rejoin that took too long, and does not join late', async () => {
  const engine = await startConversation()
  jest.spyOn(console, 'error').mockReturnValue()
  jest.spyOn(console, 'warn').mockReturnValue()
  let finishJoining = () => {}
  // Holds back the rejoin but not the first joining, which is already done.
  FakeRoom.gate = new Promise((resolve) => {
    finishJoining = resolve
  })
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 21_000)
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  expect(FakeMicrophone.latest.open).toBe(false)
  // The held joining succeeds after its time is over, and must not bring the conversation back by
  // itself. The gate stays open from now on, so the retry can pass.
  await engine.run(finishJoining, 1000)
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  await engine.run(() => engine.conv.retryReconnect(), 1000)
  expect(engine.conv.status).toBe('LISTENING')
})

it('closes the microphone while the app plays a sound, and stops the sound when the conversation ends', async () => {
  useUserPreferencesStore.setState({ preferences: { hands_free_mode: true } })
  const engine = await startConversation()
  await tutorSpeaks(engine)
  expect(engine.conv.autoListeningActive).toBe(true)

  await engine.run(() => audioEvents.emit('onPlaybackStatusChange', { playing: true }))
  // Automatic listening pauses during the sound, or the app could take its own playback for the
  // learner's answer.
  expect(engine.conv.autoListeningActive).toBe(false)
  await engine.run(() => engine.conv.beginEnd())
  expect(stopPlayback).toHaveBeenCalled()
})

it.each<[string, (engine: ReturnType<typeof renderEngine>) => unknown]>([
  ['ends', ({ conv }) => conv.submitTextTurn('Hola')],
  ['is being spoken', () => FakeRoom.current.agentSends('user_speech_started')],
  ['is being spoken with push-to-talk', ({ conv }) => conv.handlePushToTalkStart()],
])("does not play a text that is still loading when the learner's turn %s", async (_, happens) => {
  const engine = await startConversation()
  await tutorSpeaks(engine)
  const { result } = renderHook(usePlayAudio)
  await engine.run(() => result.current.playTTS('la cuenta', 'Spanish', 'sage'))
  expect(result.current.status).toBe('loading')
  await engine.run(() => happens(engine))
  expect(result.current.status).toBe('default')
  // The audio arrives after the request was dropped. The status is already 'default', so what is
  // left to check is that nothing starts to play.
  await engine.run(() => finishLoading('audio'))
  expect(playAudio).not.toHaveBeenCalled()
})

it('closes the microphone when joining fails, and when the screen unmounts', async () => {
  const engine = renderEngine()
  // Joining fails after the engine has been given a token; the microphone must not stay open
  // without a room.
  FakeRoom.gate = Promise.reject(new Error('unreachable'))
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'token').catch(() => {})
  })
  expect(FakeMicrophone.latest.open).toBe(false)

  FakeRoom.gate = Promise.resolve()
  const other = await startConversation()
  await tutorSpeaks(other)
  // Holds the button down without releasing it, so the unmount happens while the microphone is
  // open.
  await other.run(() => other.conv.handlePushToTalkStart())
  expect(FakeRoom.current.mic.open).toBe(true)
  await other.run(other.unmount, 1000)
  expect(FakeRoom.current).toMatchObject({ state: 'disconnected', mic: { open: false } })
})

it.each([
  ['the page closes', () => window.dispatchEvent(new Event('pagehide'))],
  ['the learner is signed out', () => useAuth.setState({ session: null })],
])('lets the screen end a running conversation when %s', async (_, happens) => {
  // A session must exist first, or setting it to null would not be a change.
  useAuth.setState({ session: {} as Session })
  const engine = await startConversation()
  received.length = 0
  await engine.run(happens)
  // The tutor has sent nothing: the engine itself passes this message on, so a screen can end the
  // talk in the same way as when the tutor does.
  expect(received).toEqual(['conversation_ended'])

  useAuth.setState({ session: {} as Session })
  await engine.run(() => engine.conv.endAndLeaveRoom())
  // The same event after the end must not report a second ending, so the list still has one entry.
  await engine.run(happens)
  expect(received).toEqual(['conversation_ended'])
})

it('does not rejoin a room that the tutor has closed', async () => {
  const engine = await startConversation()
  await engine.run(() => FakeRoom.current.agentSends('conversation_ended'))
  // The same loss makes the engine rejoin in other tests. Here the tutor's message has already
  // ended the talk, so one joined room remains.
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  expect(FakeRoom.joined).toHaveLength(1)
})

it('mutes the tutor during a phone call, and does not give the learner the turn', async () => {
  const engine = await startConversation()
  await engine.run(() => FakeRoom.current.agentSends('audio_generation_complete'))
  await engine.run(() => FakeRoom.current.agentSpeaks(true), 100)
  await engine.run(() => audioEvents.emit('onAudioInterruption', { type: 'began', shouldResume: false }))
  expect(FakeRoom.current.voice.volume).toBe(0)
  // 5000 ms of silence would normally end the answer. During the call they prove nothing, since
  // the muted tutor was not heard to the end.
  await engine.run(() => FakeRoom.current.agentSpeaks(false), 5000)
  expect(engine.conv.status).toBe('AI_RESPONDING')
  await engine.run(() => audioEvents.emit('onAudioInterruption', { type: 'ended', shouldResume: true }))
  expect(FakeRoom.current.voice.volume).toBe(1)
})

it('rejoins automatically when the learner returns to the app', async () => {
  const engine = await startConversation()
  jest.spyOn(console, 'error').mockReturnValue()
  await engine.run(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  // Becoming visible again has the effect of `retryReconnect`, without a tap of the learner.
  await engine.run(() => document.dispatchEvent(new Event('visibilitychange')), 1000)
  expect(engine.conv.status).toBe('LISTENING')
})

it.each(['connected', 'signalReconnecting'])(
  'leaves a room that is %s during a long absence, and joins again when the learner returns',
  async (state) => {
    const engine = await startConversation()
    const room = FakeRoom.current
    await engine.run(() => room.emit('connectionStateChanged', state))
    // Moves the clock by three minutes without running the timers, as when the device was asleep.
    jest.setSystemTime(Date.now() + 180_000)
    await act(async () => {
      for (const listener of mockAbsenceListeners) listener()
    })
    await engine.run(() => {}, 1000)
    expect(room).toMatchObject({ state: 'disconnected', mic: { open: false } })
    // The engine leaves the room at once but waits for the learner's return before it joins again.
    expect(engine.conv.status).toBe('RECONNECTING')
    await engine.run(() => document.dispatchEvent(new Event('visibilitychange')), 1000)
    expect(engine.conv.status).toBe('LISTENING')
    expect(FakeRoom.current.token).toBe('second')
  },
)

it('does not mistake the end of one conversation for a lost connection of the next', async () => {
  const engine = await startConversation()
  await engine.run(() => engine.conv.beginEnd())
  rendered.length = 0
  await engine.run(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'next',
      async () => 'again',
    )
  }, 1000)
  // No greeting is sent, so CONNECTING is the one status to expect. A CONNECT_FAILED or
  // RECONNECTING in between would mean that the closing of the old room was taken for a loss.
  expect(new Set(rendered.map(({ status }) => status))).toEqual(new Set(['CONNECTING']))
  // The token 'again' would show that the engine had joined a second time.
  expect(FakeRoom.current.token).toBe('next')
})

import { act, renderHook } from '@testing-library/react'
import { DisconnectReason } from 'livekit-client'
import { useLayoutEffect } from 'react'
import { tokenUpdateManager } from '@/core/backend'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { audioEvents } from '@/platform/audioEvents'
import { stopPlayback } from '@/platform/audioPlayer'
import type { MicrophonePermission } from '@/platform/microphonePermission'
import { FakeMicrophone, FakeRoom } from './testing/FakeRoom'
import { notifyBrimoCoreEvent } from './useBrimoCoreStore'
import { useConversation } from './useConversation'
import { useLiveTranscriptStore } from './useLiveTranscriptStore'

let mockMicrophone: MicrophonePermission['status'] = 'granted'
const mockWatchers = new Set<() => void>()

jest.mock('@/platform/voiceRoomSdk', () => jest.requireActual('./testing/fakeVoiceRoomSdk'))
jest.mock('@/platform/trackProcessors', () => ({ watchSpectrum: () => () => {}, watchAudio: async () => () => {} }))
jest.mock('@/platform/audioPlayer', () => ({ stopPlayback: jest.fn() }))
jest.mock('@/platform/microphonePermission', () => ({
  getMicrophonePermissionStatus: async () => ({ status: mockMicrophone }),
  watchMicrophonePermission: (onChange: () => void) => {
    mockWatchers.add(onChange)
    return () => mockWatchers.delete(onChange)
  },
}))

const reported: string[] = []
/** Every state that a screen has rendered. */
const drawn: { status: string; subtitlesOpen: boolean }[] = []

function openEngine() {
  const { result, unmount } = renderHook(() => {
    const conv = useConversation({
      onConnected() {},
      onDataMessage() {},
      onAnalyticsEvent: (event) => reported.push(event),
    })
    const { status, subtitlesOpen } = conv
    useLayoutEffect(() => void drawn.push({ status, subtitlesOpen }), [status, subtitlesOpen])
    return conv
  })
  return {
    unmount,
    get conv() {
      return result.current
    },
    /** Runs an action, then lets `milliseconds` pass and all effects finish. */
    async does(action: () => unknown, milliseconds = 0) {
      await act(async () => {
        void action()
        await jest.advanceTimersByTimeAsync(milliseconds)
      })
    },
  }
}

/** Joins a room in which the tutor starts to speak. */
async function openConversation() {
  const engine = openEngine()
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'first',
      async () => 'second',
    )
  })
  await engine.does(() => FakeRoom.current.agentSends('session_initialized', {}))
  return engine
}

async function tutorSpeaks({ does }: ReturnType<typeof openEngine>) {
  const room = FakeRoom.current
  await does(() => room.agentSends('ai_response_started'))
  await does(() => room.agentSpeaks(true))
  await does(() => room.agentSends('audio_generation_complete'))
  await does(() => room.agentSpeaks(false))
}

beforeEach(() => {
  jest.useFakeTimers()
  FakeRoom.joined.length = 0
  FakeRoom.sent.length = 0
  FakeRoom.gate = Promise.resolve()
  FakeRoom.refusesMicrophone = false
  reported.length = 0
  drawn.length = 0
  mockMicrophone = 'granted'
  useUserPreferencesStore.setState({ preferences: { hands_free_mode: false } })
})

it('never draws an answer without the subtitles that the learner wants', async () => {
  useUserPreferencesStore.setState({ preferences: { show_subtitles: true } })
  await openConversation()
  expect(drawn).toContainEqual({ status: 'AI_RESPONDING', subtitlesOpen: true })
  expect(drawn).not.toContainEqual({ status: 'AI_RESPONDING', subtitlesOpen: false })
})

it('takes turns by push-to-talk, and throws short presses away', async () => {
  const engine = await openConversation()
  expect(engine.conv.status).toBe('AI_RESPONDING')
  expect(FakeRoom.current.mic.open).toBe(false)
  await tutorSpeaks(engine)
  expect(engine.conv.status).toBe('LISTENING')

  FakeRoom.sent.length = 0
  await engine.does(() => engine.conv.handlePushToTalkStart(), 200)
  await engine.does(() => engine.conv.handlePushToTalkEnd())
  expect(engine.conv.status).toBe('LISTENING')
  await engine.does(() => engine.conv.handlePushToTalkStart(), 400)
  expect(FakeRoom.current.mic.open).toBe(true)
  await engine.does(() => engine.conv.handlePushToTalkEnd())

  expect(engine.conv.status).toBe('AI_PROCESSING')
  expect(FakeRoom.current.mic.open).toBe(false)
  expect(FakeRoom.sent).toEqual(['clear_input_audio', 'clear_input_audio', 'clear_input_audio', 'get_response'])
  expect(reported).toEqual(['started', 'first_message_sent'])
  await engine.does(() => tokenUpdateManager.notify('fresh'))
  expect(FakeRoom.sent.at(-1)).toBe('token_update {"token":"fresh"}')

  await engine.does(() => engine.conv.beginEnd(), 60_000)
  expect(FakeRoom.sent.at(-1)).toBe('end_conversation {"duration":1}')
})

it('lets the tutor be heard again when it repeats an answer that was cut off', async () => {
  const engine = await openConversation()
  await engine.does(() => engine.conv.handleInterruptTap())
  expect(FakeRoom.current.voice.volume).toBe(0)

  await engine.does(() => engine.conv.requestRepeat())
  await engine.does(() => FakeRoom.current.agentSends('ai_response_started'))
  expect(FakeRoom.current.voice.volume).toBe(1)
  expect(engine.conv.status).toBe('AI_RESPONDING')
  expect(FakeRoom.sent.slice(-2)).toEqual(['cancel_response', 'repeat'])
})

it('resumes when the character is ready, but not an answer that was cut off meanwhile', async () => {
  const engine = await openConversation()
  const pauseAndResume = async () => {
    await engine.does(() => engine.conv.pauseResponse())
    await engine.does(() => engine.conv.handleInterruptTap())
  }
  await pauseAndResume()
  await engine.does(() => {
    notifyBrimoCoreEvent('speakingReady')
    notifyBrimoCoreEvent('speakingReady')
  })
  await pauseAndResume()
  await engine.does(() => engine.conv.handleInterruptTap())
  await engine.does(() => notifyBrimoCoreEvent('speakingReady'))
  expect(FakeRoom.sent.slice(-4)).toEqual(['pause', 'resume', 'pause', 'cancel_response'])
})

it('stays mute when it ends while parked', async () => {
  const engine = await openConversation()
  await tutorSpeaks(engine)
  await engine.does(() => engine.conv.park())
  await engine.does(() => engine.conv.beginEnd())
  expect(FakeRoom.current.voice.volume).toBe(0)
})

it('rejoins a deleted room with a fresh token and keeps the transcript', async () => {
  const engine = await openConversation()
  await engine.does(() => FakeRoom.current.agentSends('new_conversation_item', { id: '1', role: 'assistant' }))
  await engine.does(() => FakeRoom.current.agentSends('update_convo_transcript', { id: '1', transcript: '¡Hola!' }))
  const reportedError = jest.spyOn(console, 'error').mockReturnValue()
  await engine.does(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED))
  expect(reportedError).toHaveBeenCalledWith('[useLiveKit] LiveKit disconnected')

  expect(FakeRoom.joined.map((room) => room.token)).toEqual(['first', 'second'])
  expect(engine.conv.status).toBe('LISTENING')
  expect(useLiveTranscriptStore.getState().messages).toEqual([
    { id: '1', role: 'brimo', isFinal: true, text: '¡Hola!' },
  ])
})

it('never joins the room of a conversation that was left for another', async () => {
  const engine = openEngine()
  let answerFirst = (_token: string) => {}
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      () =>
        new Promise((resolve) => {
          answerFirst = resolve
        }),
    )
  })
  await engine.does(() => engine.conv.beginEnd())
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'other')
  })
  await engine.does(() => answerFirst('left'))
  expect(FakeRoom.joined.map((room) => room.token)).toEqual(['other'])
})

it('leaves a room that was still being joined when the next conversation began', async () => {
  const engine = openEngine()
  let letIn = () => {}
  FakeRoom.gate = new Promise((resolve) => {
    letIn = resolve
  })
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'left')
  })
  await engine.does(() => engine.conv.beginEnd())
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'other')
  })
  await engine.does(letIn, 10)
  expect(FakeRoom.joined.map(({ token, state }) => `${token} ${state}`)).toEqual([
    'left disconnected',
    'other connected',
  ])
  expect(engine.conv.livekit.connectionState).toBe('connected')
})

it('waits for the microphone before it asks for a token', async () => {
  mockMicrophone = 'denied'
  const engine = openEngine()
  const fetchToken = jest.fn(async () => 'token')
  const refused = jest.fn()
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(fetchToken).catch(refused)
  })
  expect(engine.conv.micPermissionPending).toBe(true)
  await engine.does(() => engine.conv.beginEnd())
  expect(refused).toHaveBeenCalledWith(expect.objectContaining({ name: 'MicrophonePermissionDeniedError' }))
  expect(fetchToken).not.toHaveBeenCalled()
})

it('asks for no microphone once the conversation is over', async () => {
  mockMicrophone = 'denied'
  const engine = openEngine()
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'token').catch(() => {})
    engine.conv.beginEnd()
  })
  expect(engine.conv.micPermissionPending).toBe(false)
})

it.each([
  ['hears the learner again', true],
  ['waits until the learner holds to speak', false],
])('asks for a microphone that was taken back in mid-talk, and %s', async (_, isHandsFree) => {
  const engine = await openConversation()
  await tutorSpeaks(engine)
  await engine.does(() => engine.conv.setMicEnabled(isHandsFree))
  const decide = (status: typeof mockMicrophone) => {
    mockMicrophone = status
    for (const tell of mockWatchers) tell()
  }
  await engine.does(() => decide('denied'))
  expect(engine.conv.micPermissionPending).toBe(true)

  FakeRoom.current.mic.open = false
  await engine.does(() => decide('granted'))
  await engine.does(() => engine.conv.resolveMicPermission())
  expect(engine.conv.micPermissionPending).toBe(false)
  expect(FakeRoom.current.mic.open).toBe(isHandsFree)
})

it('asks for one answer, however many stages hear the learner fall silent', async () => {
  const engine = await openConversation()
  await tutorSpeaks(engine)
  await engine.does(() => {
    engine.conv.handleAutoSilence()
    engine.conv.handleAutoSilence()
  })
  expect(FakeRoom.sent.filter((message) => message === 'get_response')).toHaveLength(1)
})

it.each([
  ['endAtOnce', 0],
  ['beginEnd', 5000],
] as const)('leaves the room of a talk after `%s`, and takes its prompt away', async (how, after) => {
  const engine = await openConversation()
  await engine.does(() => engine.conv.setSpeakPromptText('la cuenta'))
  await engine.does(() => engine.conv[how](), after)
  expect(engine.conv).toMatchObject({ status: 'IDLE', speakPromptText: undefined })
  await engine.does(() => {}, 200) // `end_conversation` is sent before the room closes
  expect(FakeRoom.current).toMatchObject({ state: 'disconnected', mic: { open: false } })
  expect(FakeRoom.sent.filter((message) => message.startsWith('end_conversation'))).toHaveLength(1)
})

it('hears nothing more of the talk before, whose room it has kept for the last messages', async () => {
  const engine = await openConversation()
  const left = FakeRoom.current
  await engine.does(() => {
    engine.conv.beginEnd()
    engine.conv.beginConversation()
  })
  await engine.does(() => left.agentSends('session_initialized', {}))
  expect(engine.conv.status).toBe('CONNECTING')
})

it('leaves a room that it cannot speak in', async () => {
  const engine = await openConversation()
  jest.spyOn(console, 'error').mockReturnValue()
  jest.spyOn(console, 'warn').mockReturnValue()
  FakeRoom.refusesMicrophone = true
  await engine.does(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  expect(FakeRoom.current).toMatchObject({ token: 'second', state: 'disconnected' })
})

it('offers another try when the room is lost before the tutor has greeted', async () => {
  const engine = openEngine()
  jest.spyOn(console, 'error').mockReturnValue()
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'first',
      async () => 'second',
    )
  })
  await engine.does(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  await engine.does(() => engine.conv.retryReconnect())
  await engine.does(() => FakeRoom.current.agentSends('session_initialized', {}))
  expect(engine.conv.status).toBe('AI_RESPONDING')
})

it('does not listen while the app itself speaks, and falls silent when the conversation ends', async () => {
  useUserPreferencesStore.setState({ preferences: { hands_free_mode: true } })
  const engine = await openConversation()
  await tutorSpeaks(engine)
  expect(engine.conv.autoListeningActive).toBe(true)

  await engine.does(() => audioEvents.emit('onPlaybackStatusChange', { playing: true }))
  expect(engine.conv.autoListeningActive).toBe(false)
  await engine.does(() => engine.conv.beginEnd())
  expect(stopPlayback).toHaveBeenCalled()
})

it('lets go of the microphone of a room that could not be joined, and of one whose screen is gone', async () => {
  const engine = openEngine()
  FakeRoom.gate = Promise.reject(new Error('unreachable'))
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(async () => 'token').catch(() => {})
  })
  expect(FakeMicrophone.latest.open).toBe(false)

  FakeRoom.gate = Promise.resolve()
  const other = await openConversation()
  await tutorSpeaks(other)
  await other.does(() => other.conv.handlePushToTalkStart())
  expect(FakeRoom.current.mic.open).toBe(true)
  await other.does(other.unmount, 1000)
  expect(FakeRoom.current).toMatchObject({ state: 'disconnected', mic: { open: false } })
})

it('stays away from a room that the tutor has closed', async () => {
  const engine = await openConversation()
  await engine.does(() => FakeRoom.current.agentSends('conversation_ended'))
  await engine.does(() => FakeRoom.current.lose(DisconnectReason.ROOM_DELETED), 1000)
  expect(FakeRoom.joined).toHaveLength(1)
})

it('is silent during a call, and heard again after it', async () => {
  const engine = await openConversation()
  await engine.does(() => audioEvents.emit('onAudioInterruption', { type: 'began', shouldResume: false }))
  expect(FakeRoom.current.voice.volume).toBe(0)
  await engine.does(() => audioEvents.emit('onAudioInterruption', { type: 'ended', shouldResume: true }))
  expect(FakeRoom.current.voice.volume).toBe(1)
})

it('comes back by itself when the learner returns to the app', async () => {
  const engine = await openConversation()
  jest.spyOn(console, 'error').mockReturnValue()
  await engine.does(() => FakeRoom.current.lose(DisconnectReason.SERVER_SHUTDOWN))
  expect(engine.conv.status).toBe('CONNECT_FAILED')
  await engine.does(() => document.dispatchEvent(new Event('visibilitychange')))
  expect(engine.conv.status).toBe('LISTENING')
})

it('takes the end of one talk for no loss of the next, begun right after it', async () => {
  const engine = await openConversation()
  await engine.does(() => engine.conv.beginEnd())
  drawn.length = 0
  await engine.does(() => {
    engine.conv.beginConversation()
    engine.conv.connectWithToken(
      async () => 'next',
      async () => 'again',
    )
  }, 1000)
  expect(new Set(drawn.map(({ status }) => status))).toEqual(new Set(['CONNECTING']))
  expect(FakeRoom.current.token).toBe('next')
})

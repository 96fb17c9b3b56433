import { createAudioPlayer } from 'expo-audio'
import { audioEvents } from '@/platform/audioEvents'
import { playFile } from '@/platform/audioPlayer'

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn() }))

const waits = { playing: false, isBuffering: true }
const plays = { playing: true, isBuffering: false }
const rests = { playing: false, isBuffering: false }

it.each([
  ['plays to its end', [waits, plays, { ...waits, didJustFinish: true }], true],
  ['is too short to be seen playing', [{ ...rests, didJustFinish: true }], true],
  ['is stopped by a call, the background or headphones that are pulled out', [waits, plays, rests], true],
  ['cannot be read', [{ ...waits, error: 'Unknown format' }], true],
  ['is about to begin', [waits, rests], false],
  ['waits for its next part', [plays, waits], false],
])('knows whether a clip is over that %s', async (id, statuses, isOver) => {
  const listeners: Record<string, (status: object) => void> = {}
  const addListener = (name: string, listener: (status: object) => void) => {
    listeners[name] = listener
  }
  const pause = jest.fn()
  jest
    .mocked(createAudioPlayer)
    .mockReturnValue({ addListener, setAudioSamplingEnabled() {}, play() {}, pause, remove() {} } as never)
  await playFile(id, 'sound.wav')
  const finished = jest.fn()
  const subscription = audioEvents.addListener('onAudioPlaybackFinished', finished)
  for (const status of statuses) listeners.playbackStatusUpdate?.(status)
  subscription.remove()
  expect(finished.mock.calls).toEqual(isOver ? [[{ id }]] : [])
  expect(pause).toHaveBeenCalledTimes(isOver ? 1 : 0) // removed alone, a clip would play on
})

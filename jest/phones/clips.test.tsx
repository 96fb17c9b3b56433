/*
 * Tests playing and recording against fakes of `expo-audio`. The playback tests hand `playFile` a
 * fake player and then send status updates to its listener or let a method throw. The recording
 * test puts a fake stream class into `AudioModule`. The second test leaves `AppState` in the
 * background, so a test added after it starts from there.
 */
import { AudioModule, createAudioPlayer } from 'expo-audio'
import { AppState } from 'react-native'
import { audioEvents } from '@/platform/sound/audioEvents'
import { playFile } from '@/platform/sound/audioPlayer'
import { pauseRecording, startRecording } from '@/platform/sound/audioRecording'

jest.mock('expo-audio', () => ({ createAudioPlayer: jest.fn(), AudioModule: {} }))

const buffering = { playing: false, isBuffering: true }
const playing = { playing: true, isBuffering: false }
const paused = { playing: false, isBuffering: false }

// What counts is the sequence, not the last status. `paused` after `playing` is an end, but
// `paused` after mere buffering is not, because the clip never played. A clip that buffers after
// playing goes on later.
it.each([
  ['played to its end', [buffering, playing, { ...buffering, didJustFinish: true }], true],
  ['too short to report that it is playing', [{ ...paused, didJustFinish: true }], true],
  ['stopped by a call, the background or unplugged headphones', [buffering, playing, paused], true],
  ['unreadable', [{ ...buffering, error: 'Unknown format' }], true],
  ['not started yet', [buffering, paused], false],
  ['loading its next part', [playing, buffering], false],
])('reports whether a clip has ended (%s)', async (id, statuses, isOver) => {
  // Keeps the latest listener for each event name, so that the test can send the events itself.
  const listeners: Record<string, (status: object) => void> = {}
  const addListener = (name: string, listener: (status: object) => void) => {
    listeners[name] = listener
  }
  const player = {
    addListener,
    setAudioSamplingEnabled() {},
    play() {},
    pause: jest.fn(),
    remove() {},
    release: jest.fn(),
  }
  jest.mocked(createAudioPlayer).mockReturnValue(player as never)
  await playFile(id, 'sound.wav')
  const finished = jest.fn()
  const subscription = audioEvents.addListener('onAudioPlaybackFinished', finished)
  for (const status of statuses) listeners.playbackStatusUpdate?.(status)
  subscription.remove()
  // Compares the whole list of calls, so a clip that is reported twice fails as well.
  expect(finished.mock.calls).toEqual(isOver ? [[{ id }]] : [])
  // Without `pause` the clip would play on. Without `release` it would count towards Android's limit of players.
  expect(player.pause).toHaveBeenCalledTimes(isOver ? 1 : 0)
  expect(player.release).toHaveBeenCalledTimes(isOver ? 1 : 0)
})

it('plays a clip even if the phone cannot analyse it, but not in the background', async () => {
  const play = jest.fn()
  const setAudioSamplingEnabled = () => {
    throw new Error('Cannot initialize Visualizer engine')
  }
  const player = { addListener() {}, setAudioSamplingEnabled, play, pause() {}, remove() {}, release() {} }
  jest.mocked(createAudioPlayer).mockReturnValue(player as never)
  jest.spyOn(console, 'warn').mockImplementation()
  await playFile('refused', 'sound.wav')
  expect(play).toHaveBeenCalledTimes(1)

  Object.assign(AppState, { currentState: 'background' })
  await expect(playFile('unheard', 'sound.wav')).rejects.toThrow('background')
  // Still the one call from above: the clip must be refused before it starts.
  expect(play).toHaveBeenCalledTimes(1)
})

it('closes the microphone if the recording is paused while it is still opening', async () => {
  // Does nothing until `start` replaces it. After that, the test decides when the microphone is
  // open.
  let open = () => {}
  /** Ignores `stop` until it is open, as the real class does. */
  class AudioStream {
    isOpen = false
    addListener() {}
    start() {
      streams.push(this)
      return new Promise<void>((resolve) => {
        open = () => {
          this.isOpen = true
          resolve()
        }
      })
    }
    stop() {
      this.isOpen = false
    }
  }
  const streams: AudioStream[] = []
  Object.assign(AudioModule, { AudioStream })
  // Not awaited, because the promise of `start` is pending until `open()` runs. `startRecording`
  // must reach `start` without waiting first, or `open()` would do nothing.
  const started = startRecording()
  pauseRecording()
  open()
  await started
  // Opening sets `isOpen` to true even if `stop` was called before. The list is `[false]` only if
  // the single stream is stopped after it has opened.
  expect(streams.map(({ isOpen }) => isOpen)).toEqual([false])
})

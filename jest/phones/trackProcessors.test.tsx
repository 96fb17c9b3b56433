/*
 * Sends audio chunks from a mocked native module to a spectrum and a volume listener on the same
 * track. Counting the calls that create and delete the sink shows that both listeners share one,
 * which lasts until the second of them stops.
 */
import { DeviceEventEmitter, NativeModules } from 'react-native'
import { VOICE_SPECTRUM } from '@/platform/sound/spectrum'

it('reads a voice track only once, however many listeners it has', async () => {
  const module = {
    createAudioSinkListener: jest.fn(() => 'sink'),
    deleteAudioSinkListener: jest.fn(),
    addListener() {},
    removeListeners() {},
  }
  NativeModules.LivekitReactNativeModule = module
  // Imported only after the mock is in place, so that code reading `NativeModules` while it loads
  // finds the mock.
  const { watchSpectrum, watchVolume } = await import('@/platform/sound/trackProcessors')
  const track = { mediaStreamTrack: { id: 'voice' }, on() {}, off() {} } as never
  const [onSpectrum, onVolume] = [jest.fn(), jest.fn()]
  const stopSpectrum = watchSpectrum(track, VOICE_SPECTRUM, onSpectrum)
  const stopVolume = watchVolume(track, onVolume)

  const silence = Buffer.alloc(960).toString('base64')
  const sendSound = () => DeviceEventEmitter.emit('LK_AUDIO_DATA', { id: 'sink', data: silence })
  sendSound()
  stopSpectrum()
  for (let chunk = 0; chunk < 4; chunk++) sendSound()
  expect(onSpectrum).toHaveBeenCalledTimes(1)
  // Five chunks were sent in all, and they lead to two volume reports, both 0 for silence.
  expect(onVolume.mock.calls.map(([volume]) => volume)).toEqual([0, 0])
  expect(module.createAudioSinkListener).toHaveBeenCalledTimes(1)
  expect(module.deleteAudioSinkListener).not.toHaveBeenCalled()
  stopVolume()
  expect(module.deleteAudioSinkListener).toHaveBeenCalledTimes(1)
})

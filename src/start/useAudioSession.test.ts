/*
 * Catches the listener that the hook gives to `AppState` and feeds it sequences of states by hand,
 * with the audio session mocked to count the calls.
 */
import { renderHook } from '@testing-library/react'
import { AppState, type AppStateStatus } from 'react-native'
import { deactivateForBackground, reactivateFromBackground } from '@/platform/sound/audioSession'
import { useAudioSession } from './useAudioSession'

jest.mock('@/platform/sound/audioSession')

beforeEach(() => jest.clearAllMocks())

it.each<[phone: string, states: AppStateStatus[]]>([
  ['Android', ['background', 'active']],
  ['an iPhone, which is inactive in between', ['inactive', 'background', 'active']],
])('gives the sound to other apps while the app is in the background on %s', (_, states) => {
  const subscribe = jest.spyOn(AppState, 'addEventListener')
  renderHook(useAudioSession)
  const changeState = subscribe.mock.lastCall![1]
  // Sends all states but the last. 'inactive' must trigger nothing, so the longer iPhone sequence
  // also deactivates just once.
  for (const state of states.slice(0, -1)) changeState(state)
  expect(deactivateForBackground).toHaveBeenCalledTimes(1)
  expect(reactivateFromBackground).not.toHaveBeenCalled()
  changeState('active')
  expect(reactivateFromBackground).toHaveBeenCalledTimes(1)
})

import type { Session } from '@supabase/supabase-js'
import { renderHook } from '@testing-library/react'
import { AppState, type AppStateStatus } from 'react-native'
import { useAuth } from '../account/useAuth'
import { completePractice } from '../api/user'
import { countPractice, type PracticeToCount } from './countPractice'
import { getUnsentPractices } from './unsentPractices'
import { useUnfinishedPractice } from './useUnfinishedPractice'

jest.mock('@/platform/runtime/pageClosing', () => jest.requireActual('../../platform/runtime/pageClosing.ts'))
jest.mock('../api/user', () => ({ completePractice: jest.fn(async () => ({ newStreak: 1, streakIncreased: true })) }))

const LEARNER = 'ana'
const talkOf = (duration: number) =>
  ({ type: 'lesson', language: 'Spanish', duration, practiceData: { spokenTurns: 3 } }) satisfies PracticeToCount

const listeners = new Set<(state: AppStateStatus) => void>()
const changeAppState = (...states: AppStateStatus[]) => {
  for (const state of states) for (const listener of listeners) listener(state)
}

beforeEach(() => {
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as (state: AppStateStatus) => void)
    return { remove: () => listeners.delete(listener as (state: AppStateStatus) => void) }
  })
  jest.mocked(completePractice).mockClear()
  useAuth.setState({ session: { user: { id: LEARNER } } as Session })
})
afterEach(() => localStorage.clear())

/** The lengths of the practices that the next start of the app would send. */
const toSend = async () => (await getUnsentPractices(LEARNER)).map(({ practice }) => practice.duration)

it('counts a talk if the app is ended in the background, but not if the talk goes on', async () => {
  let duration = 60
  const { unmount } = renderHook(() => useUnfinishedPractice(() => talkOf(duration)))
  changeAppState('inactive', 'background')
  expect(await toSend()).toEqual([60])
  changeAppState('active')
  expect(await toSend()).toEqual([])

  duration = 90
  changeAppState('background')
  unmount() // Android can close the screen before it ends the app
  expect(await toSend()).toEqual([90])
})

it('counts a talk only once if it ends in the background', async () => {
  renderHook(() => useUnfinishedPractice(() => talkOf(60)))
  changeAppState('background')
  await countPractice(talkOf(75))
  expect(await toSend()).toEqual([])
  expect(completePractice).toHaveBeenCalledTimes(1)
})

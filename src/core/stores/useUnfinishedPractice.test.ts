import type { Session } from '@supabase/supabase-js'
import { renderHook } from '@testing-library/react'
import { AppState, type AppStateStatus } from 'react-native'
import { useAuth } from '../account/useAuth'
import { completePractice } from '../api/user'
import { countPractice, type PracticeToCount } from './countPractice'
import { getUnsentPractices } from './unsentPractices'
import { useUnfinishedPractice } from './useUnfinishedPractice'

jest.mock('@/platform/pageClosing', () => jest.requireActual('../../platform/pageClosing.ts'))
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

const durationsOf = (kept: Awaited<ReturnType<typeof getUnsentPractices>>) => kept.map((one) => one.practice.duration)
const toSendNow = async () => durationsOf(await getUnsentPractices(LEARNER))

/** The practices that the app would send if it were ended now and started again. */
async function toSendAfterRestart() {
  const durations: number[] = []
  await jest.isolateModulesAsync(async () => {
    const restarted: typeof import('./unsentPractices') = require('./unsentPractices')
    durations.push(...durationsOf(await restarted.getUnsentPractices(LEARNER)))
  })
  return durations
}

it('counts a talk if the app is ended in the background, but not if the talk goes on', async () => {
  let duration = 60
  renderHook(() => useUnfinishedPractice(() => talkOf(duration)))
  changeAppState('inactive', 'background')
  expect(await toSendAfterRestart()).toEqual([60])
  expect(await toSendNow()).toEqual([])

  changeAppState('active')
  expect(await toSendAfterRestart()).toEqual([])

  duration = 90
  changeAppState('background')
  expect(await toSendAfterRestart()).toEqual([90])
})

it('counts a talk only once if it ends in the background', async () => {
  let isOver = false
  renderHook(() => useUnfinishedPractice(() => (isOver ? undefined : talkOf(60))))
  changeAppState('background')
  isOver = true
  const counted = countPractice(talkOf(75))
  expect(await toSendAfterRestart()).toEqual([75])
  await counted
  changeAppState('active')
  expect(await toSendAfterRestart()).toEqual([])
  expect(completePractice).toHaveBeenCalledTimes(1)
})

it('sends the practice of a talk whose screen Android has closed in the background', async () => {
  const { unmount } = renderHook(() => useUnfinishedPractice(() => talkOf(60)))
  changeAppState('background')
  unmount()
  expect(await toSendNow()).toEqual([60])
})

/*
 * Plays one sequence of absences with fake time and a foreground listener called by hand. The
 * first three absences each lack one condition for a reload, and the last one meets them all.
 */
import { renderHook } from '@testing-library/react'
import { reloadAppAsync } from 'expo'
import { getTimeZone } from '@/core/time'
import { holdSound, releaseSound } from '@/voice/soundUsers'
import { useTimeZoneReload } from './useTimeZoneReload'

/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the names start with `mock`.
 */
let mockChangeForeground = (_isInForeground: boolean) => {}

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: jest.fn() }))
jest.mock('@/core/time', () => ({ getTimeZone: jest.fn(() => 'Europe/Berlin') }))
jest.mock('@/platform/pageClosing', () => ({
  onForegroundChange(listener: typeof mockChangeForeground) {
    mockChangeForeground = listener
  },
}))

function leaveFor(minutes: number) {
  mockChangeForeground(false)
  jest.setSystemTime(Date.now() + minutes * 60_000)
  mockChangeForeground(true)
}

it('reloads the app after a journey, but neither during a talk nor after a short absence', async () => {
  jest.useFakeTimers()
  const talk = {}
  renderHook(useTimeZoneReload)
  // Long enough, but still in the same time zone.
  leaveFor(300)
  jest.mocked(getTimeZone).mockReturnValue('America/Lima') // may change while the app is open
  // In another zone now, but one minute is below the minimum of three.
  leaveFor(1)
  holdSound(talk)
  leaveFor(300)
  expect(reloadAppAsync).not.toHaveBeenCalled()

  await releaseSound(talk)
  leaveFor(300)
  expect(reloadAppAsync).toHaveBeenCalledTimes(1)
})

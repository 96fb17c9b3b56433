import { renderHook } from '@testing-library/react'
import { reloadAppAsync } from 'expo'
import { getTimeZone } from '@/core/time'
import { holdSound, releaseSound } from '@/voice/soundUsers'
import { useTimeZoneReload } from './useTimeZoneReload'

let mockChangeForeground = (_isInForeground: boolean) => {}

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: jest.fn() }))
jest.mock('@/core/time', () => ({ getTimeZone: jest.fn(() => 'Europe/Berlin') }))
jest.mock('@/platform/pageClosing', () => ({
  onForegroundChange(listener: typeof mockChangeForeground) {
    mockChangeForeground = listener
  },
}))

function leaveAndReturnTo(timeZone: string) {
  mockChangeForeground(false)
  jest.mocked(getTimeZone).mockReturnValue(timeZone)
  mockChangeForeground(true)
}

it('reloads the app after a journey, but not during a talk', async () => {
  const talk = {}
  renderHook(useTimeZoneReload)
  leaveAndReturnTo('Europe/Berlin')
  holdSound(talk)
  leaveAndReturnTo('America/Lima')
  expect(reloadAppAsync).not.toHaveBeenCalled()

  await releaseSound(talk)
  leaveAndReturnTo('America/Lima')
  expect(reloadAppAsync).toHaveBeenCalledTimes(1)
})

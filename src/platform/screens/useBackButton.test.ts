import { renderHook } from '@testing-library/react'
import './browserBack'
import { useBackButton } from './useBackButton'

let mockIsFocused = true
const mockScreens = ['home']
jest.mock('expo-router', () => ({
  useIsFocused: () => mockIsFocused,
  router: { canGoBack: () => mockScreens.length > 1, back: () => mockScreens.pop() },
}))

// The browser's history uses the timers of the test, but its events take their time from the real clock.
jest.useFakeTimers()
jest.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => Date.now())

/** Presses Back, and lets some time pass until the next press. */
function goBack({ pauseMs = 400 } = {}) {
  history.back()
  jest.advanceTimersByTime(pauseMs)
}

it('calls the newest handler, or goes back to the previous screen', () => {
  document.body.click() // the only event that a screen reader causes
  const endTalk = jest.fn()
  const talk = renderHook(() => useBackButton(true, endTalk))
  const closeSheet = jest.fn()
  const sheet = renderHook(() => useBackButton(true, closeSheet))
  goBack()
  expect([closeSheet.mock.calls.length, endTalk.mock.calls.length]).toEqual([1, 0])
  sheet.unmount()

  goBack({ pauseMs: 50 }) // a second press follows quickly
  goBack()
  expect(endTalk).toHaveBeenCalledTimes(1)
  talk.unmount()

  mockScreens.push('help')
  goBack({ pauseMs: 50 }) // the second quick press does not leave the app
  goBack()
  expect(mockScreens).toEqual(['home'])
  expect(history.state.entryIndex).toBe(3)

  goBack() // the tab has no earlier page, so the next press closes the tab
  expect(history.state?.entryIndex).toBeUndefined()
})

it('changes the URL, but not the entries of the history, when the router opens a screen', () => {
  document.body.click()
  const entryCount = history.length
  history.pushState({ id: 'talk' }, '', '/talk')
  expect([location.pathname, history.state, history.length]).toEqual([
    '/talk',
    { id: 'talk', entryIndex: 3 },
    entryCount,
  ])
})

it('leaves a screen that covers a talk, and does not end the talk', () => {
  const endTalk = jest.fn()
  const talk = renderHook(() => useBackButton(true, endTalk))
  mockScreens.push('streak')
  mockIsFocused = false
  talk.rerender()
  goBack()
  expect([mockScreens, endTalk.mock.calls.length]).toEqual([['home'], 0])
})

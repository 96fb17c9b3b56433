import { renderHook } from '@testing-library/react'
import './browserBack'
import { useBackButton } from './useBackButton'

let mockIsFocused = true
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }))

/** The paths that the router was notified of. */
const notifiedPaths: string[] = []
window.addEventListener('popstate', () => notifiedPaths.push(location.pathname))

// The browser's history uses the timers of the test, but its events take their time from the real clock.
jest.useFakeTimers()
jest.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => Date.now())

/** Presses Back, and lets some time pass until the next press. */
function goBack({ pauseMs = 400 } = {}) {
  history.back()
  jest.advanceTimersByTime(pauseMs)
}

it('calls the newest handler, or goes back to the previous screen', () => {
  history.replaceState({ id: 'home' }, '', '/home')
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
  expect([location.pathname, notifiedPaths]).toEqual(['/home', []])
  talk.unmount()

  history.pushState({ id: 'help' }, '', '/help')
  goBack({ pauseMs: 50 }) // the second quick press does not leave the app
  goBack()
  expect([location.pathname, notifiedPaths.splice(0)]).toEqual(['/home', ['/home']])

  goBack() // the tab has no earlier page, so the next press closes the tab
  expect(history.state.height).toBe(0)
})

it('keeps the earlier screens, even if the router goes back and forward at once', () => {
  history.pushState({ id: 'library' }, '', '/library')
  history.pushState({ id: 'topic' }, '', '/topic')
  history.go(-2)
  history.pushState({ id: 'talk' }, '', '/talk')
  expect(location.pathname).toBe('/talk')
  notifiedPaths.length = 0
  goBack()
  expect([location.pathname, notifiedPaths]).toEqual(['/home', ['/home']])
})

it('leaves a screen that covers a talk, and does not end the talk', async () => {
  const endTalk = jest.fn()
  const talk = renderHook(() => useBackButton(true, endTalk))
  history.pushState({ id: 'streak' }, '', '/streak')
  mockIsFocused = false
  talk.rerender()
  await goBack()
  expect([location.pathname, endTalk.mock.calls.length]).toEqual(['/home', 0])
})

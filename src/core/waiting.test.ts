import { startForegroundTimer, withTimeout } from './waiting'

it('rejects after the timeout, or earlier if the promise rejects', async () => {
  await expect(withTimeout(new Promise(() => {}), 10, 'dial timed out')).rejects.toThrow('dial timed out')
  await expect(withTimeout(Promise.reject(new Error('refused')), 10, 'dial timed out')).rejects.toThrow('refused')
})

it('starts a foreground timer again when the learner returns to the app', () => {
  jest.useFakeTimers()
  const setVisibility = (state: DocumentVisibilityState) => {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const callback = jest.fn()
  startForegroundTimer(callback, 1000)
  jest.advanceTimersByTime(900)
  setVisibility('hidden')
  jest.advanceTimersByTime(100_000)
  setVisibility('visible')
  jest.advanceTimersByTime(900)
  expect(callback).not.toHaveBeenCalled()
  jest.advanceTimersByTime(100)
  expect(callback).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})

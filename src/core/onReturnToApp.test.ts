import { tryAgainLater } from './waiting'

/** Like iOS, sends the current state to each new listener. */
jest.mock('expo-network', () => {
  const { createListeners } = jest.requireActual('./listeners')
  const listeners = createListeners('')
  let current = { isConnected: true, isInternetReachable: true }
  return {
    addNetworkStateListener(listener: (state: typeof current) => void) {
      const remove = listeners.subscribe(listener)
      setTimeout(() => listener(current))
      return { remove }
    },
    reportNetwork(isConnected: boolean) {
      current = { isConnected, isInternetReachable: isConnected }
      listeners.notify(current)
    },
  }
})
const { reportNetwork } = jest.requireMock('expo-network')

it('repeats a failing request after a pause, and at once when the network returns', () => {
  reportNetwork(true) // when the app starts
  jest.useFakeTimers()
  let requests = 0
  const failAgain = () => void tryAgainLater(++requests, failAgain)
  failAgain()
  jest.advanceTimersByTime(3000)
  expect(requests).toBe(2)

  reportNetwork(true) // still the same network: Android also reports changes of its signal
  expect(requests).toBe(2)
  reportNetwork(false)
  reportNetwork(true)
  expect(requests).toBe(3)
})

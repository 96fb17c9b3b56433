/*
 * Checks which deferred actions run as readiness changes. The helper records the names of the
 * actions that ran, so a test can compare both their number and their order.
 */
import { renderHook } from '@testing-library/react'
import { useDeferUntil } from './useDeferUntil'

function renderDeferral(ready: boolean) {
  const done: string[] = []
  const hook = renderHook((isReady: boolean) => useDeferUntil(isReady), { initialProps: ready })
  return { ...hook, done, defer: (name: string) => hook.result.current(() => done.push(name)) }
}

it('runs only the last of several waiting actions, and only once', () => {
  const { done, defer, rerender } = renderDeferral(false)
  defer('first')
  defer('second')
  expect(done).toEqual([])
  rerender(true)
  // Becoming ready a second time must find nothing waiting.
  rerender(false)
  rerender(true)
  expect(done).toEqual(['second'])
})

it('runs an action immediately if `ready` is already true', () => {
  const { done, defer } = renderDeferral(true)
  defer('now')
  expect(done).toEqual(['now'])
})

import { renderHook } from '@testing-library/react'
import { useBackButton } from './useBackButton'

/** The addresses that the router has been told of. */
const told: string[] = []
window.addEventListener('popstate', () => told.push(location.pathname))

/** What the router and this do about a step takes them up to 300 ms. */
const settles = (milliseconds = 400) => new Promise((resolve) => setTimeout(resolve, milliseconds))

async function goBack() {
  history.back()
  await settles()
}

it('does what the screen wants, and steps over a screen that has given way to another', async () => {
  history.pushState({ id: 'home' }, '', '/home')
  history.pushState({ id: 'talk' }, '', '/talk')
  const onBack = jest.fn()
  const { unmount } = renderHook(() => useBackButton(true, onBack))
  await settles()
  history.back()
  await settles(50) // two quick presses
  await goBack()
  expect([onBack.mock.calls.length, location.pathname, told]).toEqual([2, '/talk', []])

  const closeSheet = jest.fn()
  const sheet = renderHook(() => useBackButton(true, closeSheet, { isOverlay: true }))
  await goBack() // before it has quite come
  expect([closeSheet.mock.calls.length, onBack.mock.calls.length]).toEqual([1, 2])

  const endTalk = jest.fn()
  const nextScreen = renderHook(() => useBackButton(true, endTalk))
  history.back() // the router's own step, as it replaces the screen beneath a sheet that is still closing
  await settles(50)
  expect(endTalk).not.toHaveBeenCalled()
  nextScreen.unmount()
  sheet.unmount()

  history.pushState({ id: 'help' }, '', '/help')
  await goBack() // to the screen whose Back was pressed before
  expect([onBack.mock.calls.length, location.pathname, told.splice(0)]).toEqual([2, '/talk', ['/talk']])

  unmount()
  history.pushState({ id: 'help' }, '', '/help')
  history.back()
  await settles(50) // two quick presses, before the talk has drawn itself again
  await goBack()
  expect([location.pathname, told.splice(0)]).toEqual(['/talk', ['/talk']])

  history.replaceState({ id: 'talk' }, '', '/results')
  history.pushState({ id: 'score' }, '', '/score')
  await goBack()
  await goBack()
  expect(told).toEqual(['/results', '/home'])
})

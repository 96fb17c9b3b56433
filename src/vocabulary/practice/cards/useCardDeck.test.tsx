/*
 * Drives `useCardDeck` through simulated swipes and direct removals while reduced motion ends each
 * animation at once, so the front index has already advanced when `startLeaving` returns.
 */
import { act, render, renderHook } from '@testing-library/react'
import { createGestureController } from 'react-native-gesture-handler/jest-utils'
import { ReducedMotionConfig, ReduceMotion } from 'react-native-reanimated'
import { useCardDeck } from './useCardDeck'

it('reports the card that was swiped, not the next one, with reduced motion', async () => {
  jest.spyOn(console, 'warn').mockReturnValue() // Reanimated warns that this overrides the system's setting.
  render(<ReducedMotionConfig mode={ReduceMotion.Always} />)
  const onSwipe = jest.fn()
  const { result } = renderHook(() => useCardDeck({ count: 3, swipeEnabled: true, onSwipe }))
  // Reads the gesture anew for each swipe, so that it belongs to the latest render.
  const swipeUp = async () => {
    const finger = createGestureController(result.current.gesture)
    finger.begin()
    finger.activate()
    finger.end({ translationY: -100 })
  }

  await act(swipeUp)
  expect(onSwipe).toHaveBeenLastCalledWith(0, 'up')
  expect(result.current.frontIndex).toBe(1)

  await act(async () => expect(result.current.removeFrontCard('down', { showsResult: true })).toBe(1))
  await act(swipeUp)
  expect(onSwipe).toHaveBeenLastCalledWith(2, 'up')
  // Three cards have left, so the index equals `count` and `canMove` refuses.
  expect(result.current.removeFrontCard('up', { showsResult: true })).toBeUndefined()
})

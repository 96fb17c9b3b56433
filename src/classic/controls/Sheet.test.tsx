/*
 * Checks that a mounted `Sheet` that was not presented leaves Back to the screen below it.
 */
import { render, renderHook } from '@testing-library/react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { pressBack, useBackButton } from '@/platform/screens/useBackButton'
import { Sheet } from './Sheet'

// Stands in for a navigator, with a screen that has the focus.
jest.mock('expo-router', () => ({ useIsFocused: () => true, useNavigationContainerRef: () => ({ current: null }) }))

it('does not handle Back before it is presented', () => {
  // With initial metrics the provider renders its children at once instead of waiting for a
  // measurement.
  const metrics = { frame: { x: 0, y: 0, width: 402, height: 874 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } }
  const leaveScreen = jest.fn()
  renderHook(() => useBackButton(true, leaveScreen))
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Sheet label="Words">{null}</Sheet>
    </SafeAreaProvider>,
  )
  // If the closed sheet took Back, `leaveScreen` would not be called.
  pressBack()
  expect(leaveScreen).toHaveBeenCalled()
})

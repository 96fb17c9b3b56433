/*
 * Renders the root layout with a provider that throws, and checks that the error is logged and
 * that the learner can try again.
 */
import { act } from 'react'
import { createRoot } from 'test-renderer'
import { RootLayout } from '@/start/RootLayout'

// Jest moves these mocks above the imports, so `RootLayout` already gets them when it loads.
jest.mock('react-native-keyboard-controller', () => ({
  KeyboardProvider() {
    throw new Error('Not linked')
  },
}))
jest.mock('@/start/RootNavigator', () => ({ RootNavigator: () => null })) // only Metro can list the routes

it('reports an error outside of all screens and offers to try again', async () => {
  const report = jest.spyOn(console, 'error').mockReturnValue()
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () => root.render(<RootLayout />))
  expect(report).toHaveBeenCalledWith('[ScreenBoundary] A screen failed', new Error('Not linked'))
  // Searches the whole tree as JSON, wherever the button is.
  expect(JSON.stringify(root.container.toJSON())).toContain('Try again')
  await act(async () => root.unmount())
})

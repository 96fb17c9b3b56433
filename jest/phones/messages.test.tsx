/*
 * Checks what a screen reader announces and can reach, on new and classic screens. A spy collects
 * the announcements of the whole file, and the tests change the stores as the app would. `draw`
 * records each root, so that it can be unmounted after the test.
 */
import { act, type ReactNode } from 'react'
import { AccessibilityInfo } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { createRoot, type Root, type TestInstance } from 'test-renderer'
import { ClassicFrame } from '@/classic/ClassicFrame'
import { StyledText } from '@/classic/controls/StyledText'
import { showError } from '@/core/stores/showError'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { ToastPortal } from '@/design/layout/ToastPortal'

const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility')
const announced = () => announce.mock.calls.flat()

const roots: Root[] = []
// `splice(0)` empties the list while handing over its roots, so that none is unmounted again after
// the next test.
afterEach(() => act(async () => roots.splice(0).forEach((root) => void root.unmount())))

it('announces errors to screen readers on new and classic screens, also when one is repeated', async () => {
  await draw(<ToastPortal />)
  await act(async () => showError('error.network.connection'))
  // The same error again: the store's message does not change, but the learner must hear it a
  // second time.
  await act(async () => showError('error.network.connection'))
  await draw(<ToastPortal />) // a sheet that opens now shows the same message
  // Two entries for two errors. The portal that is drawn later must not add a third.
  expect(announced()).toEqual(Array(2).fill(expect.stringContaining('Check your internet connection')))

  await draw(<ClassicFrame>{null}</ClassicFrame>)
  // Index 2 is the third announcement, made as the classic frame appears while the error is still
  // shown. The index counts from the start of the file, so a test placed before this one could
  // shift it.
  expect(announced()[2]).toContain('Connection Error. Check your internet connection')
})

it('hides the classic screens from screen readers while a plan is being created', async () => {
  const root = await draw(
    <ClassicFrame>
      <StyledText>Home</StyledText>
    </ClassicFrame>,
  )
  expect(isReachable('Home', root)).toBe(true)
  await act(async () => usePlanStore.setState({ loading: true }))
  expect(announced()).toContain('Creating your learning plan')
  expect(isReachable('Home', root)).toBe(false)
})

/**
 * Searches from the given view downwards. A hidden view rules out everything inside it, and a
 * string must match as a whole: `Home` does not find `Home page`.
 */
const isReachable = (text: string, view: TestInstance): boolean =>
  !view.props['aria-hidden'] &&
  view.children.some((child) => (typeof child === 'string' ? child === text : isReachable(text, child)))

async function draw(content: ReactNode) {
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  roots.push(root)
  const insets = { top: 47, bottom: 34, left: 0, right: 0 }
  const frame = { x: 0, y: 0, width: 402, height: 874 }
  await act(async () => root.render(<SafeAreaProvider initialMetrics={{ frame, insets }}>{content}</SafeAreaProvider>))
  return root.container
}

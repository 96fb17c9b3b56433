/*
 * Tests that sheets and classic modals open and close. No native modal exists here, so the tests
 * call the props that the phone would call, `onShow` and `onAccessibilityEscape`. Fake timers let
 * the first test decide how much time passes before each report.
 */
import { act } from 'react'
import { Platform, Text } from 'react-native'
import { createRoot } from 'test-renderer'
import { ModalPortal, showModal } from '@/classic/controls/modals'

it('a sheet opens on a busy iPhone that reports a replaced modal, and closes with VoiceOver’s gesture', async () => {
  jest.useFakeTimers()
  jest.replaceProperty(Platform, 'OS', 'ios')
  // Loaded after `OS` has been replaced, so that a choice made while the module loads can see
  // `ios` too.
  const { SheetModal } = require('@/platform/screens/SheetModal')
  const close = jest.fn()
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () =>
    root.render(
      <SheetModal onRequestClose={close}>
        <Text>Words</Text>
      </SheetModal>,
    ),
  )
  // Searches again on each call, because the sheet may replace its modal with a new instance.
  const findModal = () => root.container.queryAll(({ props }) => !!props.onShow)[0]
  const texts = () => root.container.queryAll(({ type }) => type === 'Text').length
  const first = findModal()
  await act(async () => {
    jest.advanceTimersByTime(250)
    // This report comes from the modal that was found before the 250 ms passed. It must not make
    // the content appear.
    first?.props.onShow()
  })
  expect(texts()).toBe(0)
  const second = findModal()
  await act(async () => void jest.advanceTimersByTime(500))
  // The current modal has not reported for 500 ms, so another must have taken its place. Once that
  // one reports, the text appears.
  expect(findModal()).not.toBe(second)
  await act(async () => findModal()?.props.onShow())
  expect(texts()).toBe(1)

  root.container.queryAll(({ props }) => !!props.onAccessibilityEscape)[0]?.props.onAccessibilityEscape()
  expect(close).toHaveBeenCalled()
})

it('a classic modal closes with VoiceOver’s gesture', async () => {
  const root = createRoot({ textComponentTypes: ['Text', 'RCTText'], publicTextComponentTypes: ['Text'] })
  await act(async () => root.render(<ModalPortal />))
  const onBackdropPress = jest.fn()
  await act(async () => void showModal(() => <Text>Help</Text>, { onBackdropPress }))
  const [modal] = root.container.queryAll(({ props }) => !!props.onAccessibilityEscape)
  await act(async () => modal?.props.onAccessibilityEscape())
  expect(onBackdropPress).toHaveBeenCalled()
  // The gesture must remove the modal as well as call `onBackdropPress`.
  expect(root.container.queryAll(({ type }) => type === 'Text')).toHaveLength(0)
})

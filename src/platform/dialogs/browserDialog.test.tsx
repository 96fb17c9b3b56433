/*
 * Checks that one press of Escape closes the dialog alone, and that the next press reaches the
 * sheet below.
 */
import { render, renderHook } from '@testing-library/react'
import { Modal, Text } from 'react-native'
import { useEscapeKey } from '../screens/useEscapeKey'
import { showAlert } from './alert'

it('Escape closes a dialog, but not the sheet or the transcript below it', () => {
  HTMLDialogElement.prototype.showModal = () => {} // jsdom lacks these two
  HTMLDialogElement.prototype.close = () => {}
  const closeSheet = jest.fn()
  render(
    <Modal onRequestClose={closeSheet}>
      <Text>Topics</Text>
    </Modal>,
  )
  const closeTranscript = jest.fn()
  renderHook(() => useEscapeKey(true, closeTranscript))
  // Bubbling matters: without it, no listener further up could hear the key, and the test would
  // prove nothing.
  const send = (type: string, target: Element) =>
    target.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }))

  showAlert('Delete this topic?')
  const dialog = document.querySelector('dialog')!
  send('keydown', dialog)
  send('keyup', dialog)
  expect(dialog.isConnected).toBe(false)
  expect([closeSheet.mock.calls, closeTranscript.mock.calls]).toEqual([[], []])

  // With the dialog gone, the same keys do close the sheet, so its silence above was not for lack
  // of a listener.
  send('keydown', document.body)
  send('keyup', document.body)
  expect(closeSheet).toHaveBeenCalledTimes(1)
})

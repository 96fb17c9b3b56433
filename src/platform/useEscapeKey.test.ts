/*
 * Sends Escape as separate down and up events, to check that a press begun inside a dialog does
 * not count.
 */
import { renderHook } from '@testing-library/react'
import { useEscapeKey } from './useEscapeKey'

it('ignores the key with which a dialog was closed', () => {
  const closeTranscript = jest.fn()
  renderHook(() => useEscapeKey(true, closeTranscript))
  const dialog = document.body.appendChild(document.createElement('dialog'))
  const send = (type: string, target: Element) =>
    target.dispatchEvent(new KeyboardEvent(type, { key: 'Escape', bubbles: true }))
  send('keydown', dialog)
  // Gone before the key goes up, so that event has to come from the body.
  dialog.remove()
  send('keyup', document.body)
  expect(closeTranscript).not.toHaveBeenCalled()

  send('keydown', document.body)
  send('keyup', document.body)
  expect(closeTranscript).toHaveBeenCalledTimes(1)
})

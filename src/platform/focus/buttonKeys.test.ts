/*
 * Sends synthetic Enter presses through the imported key handling and reads from the result of
 * each dispatch whether the default action was prevented.
 */
import './buttonKeys'

it('presses a button only once while Enter is held, but adds several lines to a text', () => {
  document.body.innerHTML = '<button></button><textarea></textarea>'
  /** Returns whether the browser handles the key. */
  const pressEnter = (selector: string, repeat: boolean) =>
    document
      .querySelector(selector)!
      .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true, cancelable: true }))
  expect(pressEnter('button', false)).toBe(true)
  // A cancelled event makes `dispatchEvent` return false.
  expect(pressEnter('button', true)).toBe(false)
  expect(pressEnter('textarea', true)).toBe(true)
})

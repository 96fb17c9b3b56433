/*
 * Checks two guarantees of `createConversationHandlers`: a throwing subscriber doesn't stop the
 * others, and a late cleanup doesn't remove newer exits.
 */
import { createConversationHandlers } from './conversationHandlers'

it('calls the other handlers when one fails', () => {
  // Keeps the expected error out of the test output, and records it for the last assertion.
  const failure = jest.spyOn(console, 'error').mockReturnValue()
  const { events, registry } = createConversationHandlers()
  const other = jest.fn()
  registry.registerDataMessageHandler(() => {
    throw new Error('broken screen')
  })
  registry.registerDataMessageHandler(other)
  events.onDataMessage('objective_complete', { objective_id: 3 })
  expect(other).toHaveBeenCalledWith('objective_complete', { objective_id: 3 })
  expect(failure).toHaveBeenCalled()
})

it('keeps the exits of a new calibration when the old one unmounts later', () => {
  const { registry } = createConversationHandlers()
  const exits = () => ({ teardown: jest.fn(), apply: jest.fn(), resume: jest.fn() })
  const [old, current] = [exits(), exits()]
  const leaveOld = registry.registerCalibrationExit(old)
  const leave = registry.registerCalibrationExit(current)
  // Runs after `current` is registered, so it must leave those exits in place.
  leaveOld()
  registry.requestCalibrationExit('apply')
  leave()
  // Nothing is registered now, so the count stays at 1.
  registry.requestCalibrationExit('apply')
  expect(current.apply).toHaveBeenCalledTimes(1)
  expect(old.apply).not.toHaveBeenCalled()
})

/*
 * Checks that a promise that never settles loses to the timer, while an earlier rejection keeps
 * its own message.
 */
import { withTimeout } from './waiting'

it('rejects after the timeout, or earlier if the promise rejects', async () => {
  await expect(withTimeout(new Promise(() => {}), 10, 'dial timed out')).rejects.toThrow('dial timed out')
  await expect(withTimeout(Promise.reject(new Error('refused')), 10, 'dial timed out')).rejects.toThrow('refused')
})

import { withTimeout } from './waiting'

it('bounds a wait, but passes on a failure that comes in time', async () => {
  await expect(withTimeout(new Promise(() => {}), 10, 'dial timed out')).rejects.toThrow('dial timed out')
  await expect(withTimeout(Promise.reject(new Error('refused')), 10, 'dial timed out')).rejects.toThrow('refused')
})

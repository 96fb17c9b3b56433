import { loadLessons } from './libraries'

it('asks again for a catalogue that could not be had', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'error').mockImplementation()
  globalThis.fetch = jest.fn(async () => Response.json({}, { status: 500 }))
  expect(await loadLessons('English')).toEqual([])
  globalThis.fetch = jest.fn(async () => Response.json([]))
  await loadLessons('English')
  expect(fetch).toHaveBeenCalled()
})

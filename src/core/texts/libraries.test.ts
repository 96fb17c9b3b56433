import { loadLessons } from './libraries'

it('asks again for a catalogue that could not be had', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const lesson = {
    id: 1,
    title: 'At the market',
    category: '',
    emoji: '',
    goal: '',
    overview: [],
    additional_instructions: null,
  }
  const answers = [Response.json({}, { status: 500 }), Response.json([lesson])]
  globalThis.fetch = async () => answers.shift()!
  expect(await loadLessons('English')).toEqual([])
  expect(await loadLessons('English')).toMatchObject([{ title: 'At the market' }])
})

import { loadLessons } from './libraries'

it('loads a library again after an error, and leaves out an invalid item', async () => {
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
  const answers = {
    lesson_library: [
      Response.json({}, { status: 500 }),
      Response.json([lesson]),
      Response.json([{ ...lesson, id: 2, emoji: null }, lesson]),
    ],
    lesson_library_localizations: [
      Response.json([]),
      Response.json({}, { status: 500 }),
      Response.json([{ lesson_id: 1, title: 'En el mercado', goal: null }]),
    ],
  }
  globalThis.fetch = async (address) =>
    answers[new URL(String(address)).pathname.split('/').pop() as keyof typeof answers].shift()!
  for (const _ of ['no lessons', 'no translations']) expect(await loadLessons('Spanish')).toEqual([])
  expect(await loadLessons('Spanish')).toMatchObject([{ title: 'En el mercado', goal: '' }])
})

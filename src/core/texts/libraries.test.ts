/*
 * Checks what callers of `loadLessons` get when a request is refused or an item is malformed, with
 * `fetch` replaced by prepared responses.
 */
import { loadLessons } from './libraries'

it('rejects if the items or their translations can’t be read, and leaves out an invalid item', async () => {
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
  // Each call takes the next response from both lists: the first call fails on the items, the
  // second on the translations, and the third drops item 2 because its `emoji` is null.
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
  await expect(loadLessons('Spanish')).rejects.toThrow()
  await expect(loadLessons('Spanish')).rejects.toThrow()
  expect(await loadLessons('Spanish')).toMatchObject([{ title: 'En el mercado', goal: '' }])
})

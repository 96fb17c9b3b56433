/*
 * Checks, without a running sandbox, which scene a title or scenario leads to and when each part
 * of a subtitle appears.
 */
import { chapters } from '../course/chapters'
import { findScene } from '../room/scripts/scenes'
import { subtitlesOf } from '../room/tutor/subtitles'
import { roleplayLibrary } from '../seeds/libraries'

it('has a separate scene for every objective', () => {
  const titles = chapters.flatMap(({ objectives }) => objectives.map(({ title }) => title))
  // A set compares scenes by identity, so two objectives that share one make it smaller than the
  // list of titles.
  expect(new Set(titles.map((title) => findScene(title))).size).toBe(titles.length)
})

it.each([
  ['A cold that stays', 'Go to the pharmacy'],
  ['Nice to meet you', 'Introduce yourself'],
  ['Two tickets for tonight', 'Make plans with a friend'],
])('plays the roleplay "%s" in the scene of the objective "%s"', (roleplay, objective) => {
  const { scenario } = roleplayLibrary.find(({ title }) => title === roleplay)!
  expect(findScene(scenario)).toBe(findScene(objective))
})

// `heard` pairs a character position with a time. In the first case "Qué" starts at 7, but its
// part starts with the "¿" at 6 and still gets 500.
it.each([
  [
    'an opening mark appears with the word after it',
    'Hola. ¿Qué tal?',
    [
      [0, 0],
      [7, 500],
      [11, 700],
    ],
    [0, 500, 700],
  ],
  [
    'two spoken words in one part appear together',
    'week-end ici',
    [
      [0, 0],
      [5, 200],
      [9, 400],
    ],
    [0, 400],
  ],
  [
    'a part without sound appears with the part before it',
    'uno — dos',
    [
      [0, 0],
      [6, 300],
    ],
    [0, 0, 300],
  ],
])('times subtitles: %s', (_case, text, heard, times) => {
  const subtitles = subtitlesOf(
    text,
    heard.map(([start = 0, at = 0]) => ({ start, at })),
  )
  expect(subtitles.map(({ at }) => at)).toEqual(times)
  // The joined parts must give back the text exactly, including spaces and marks.
  expect(subtitles.flatMap(({ words }) => words).join('')).toBe(text)
})

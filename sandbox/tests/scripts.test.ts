import { chapters } from '../course/chapters'
import { findScene } from '../room/scripts/scenes'
import { subtitlesOf } from '../room/tutor/subtitles'
import { roleplayLibrary } from '../seeds/libraries'

it('has a scene of its own for every objective of the course', () => {
  const titles = chapters.flatMap(({ objectives }) => objectives.map(({ title }) => title))
  expect(new Set(titles.map((title) => findScene(title))).size).toBe(titles.length)
})

it.each([
  ['A cold that stays', 'Go to the pharmacy'],
  ['Nice to meet you', 'Introduce yourself'],
  ['Two tickets for tonight', 'Make plans with a friend'],
])('plays "%s" in the scene of "%s"', (roleplay, objective) => {
  const { scenario } = roleplayLibrary.find(({ title }) => title === roleplay)!
  expect(findScene(scenario)).toBe(findScene(objective))
})

it.each([
  [
    'opening marks belong to the word after them',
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
    'a part that is never heard comes with the one before',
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
  expect(subtitles.flatMap(({ words }) => words).join('')).toBe(text)
})

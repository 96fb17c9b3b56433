import { readSections } from './scores'

const advice = JSON.stringify({ tips: 'Slow down', feedback: 'You spoke freely' })
const overview = JSON.stringify({ grammar: { feedback: 'Mind the endings', score: null } })

it.each([
  ['category', advice, ['feedback', 'tips']],
  ['overview', overview, ['grammar']],
  ['overview', '{}', []],
  ['category', '{"tips"', []],
  ['category', 'null', []],
])('shows of a %s page with %s the sections %j', (type, details, names) => {
  expect(readSections(type, details).map(({ name }) => name)).toEqual(names)
})

/*
 * Checks which texts `getScoreSections` returns, and in what order.
 */
import { getScoreSections } from './scores'

/**
 * Fluency has empty feedback and vocabulary has no details, which are two ways of having no
 * comment.
 */
const results = {
  overall: 70,
  fluency: 80,
  grammar: null,
  vocabulary: 60,
  engagement: 50,
  relevancy: 90,
  score_details: {
    fluency: { feedback: '', tips: 'Slow down' },
    grammar: { feedback: 'Mind the endings', tips: 'Read aloud' },
  },
}

// `overall` collects feedback only, so the fluency tip is absent there.
it.each([
  ['overall', ['Mind the endings']],
  ['fluency', ['Slow down']],
  ['grammar', ['Mind the endings', 'Read aloud']],
  ['vocabulary', []],
] as const)('returns the comments on the score %s', (category, texts) => {
  expect(getScoreSections(category, results).map(({ text }) => text)).toEqual(texts)
})

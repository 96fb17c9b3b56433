/**
 * Holds the built-in course as a fixed list of chapters and puts the chapters that fit a learner's
 * goal in front. Each chapter carries its own pattern for goals, so the ordering needs no other
 * table. Objective titles double as keys: the word lists and the Spanish translations use the same
 * English text, so a changed title has to change there too.
 */
type Objective = { emoji: string; title: string }
/**
 * `goals` is tested against the learner's goal as a whole text. As a RegExp it has no JSON form,
 * so it is lost in a copy made through JSON; order chapters by goal before translating them.
 */
export type Chapter = { title: string; description: string; goals: RegExp; objectives: Objective[] }

/**
 * The order here is the default order of the course. The patterns match parts of words in any
 * case, so "mov" covers both "move" and "moving", and one goal can match several chapters.
 */
export const chapters: Chapter[] = [
  {
    title: 'First conversations',
    description: 'Meet people, order something warm and fill your basket: the talks of your first day.',
    goals: /confiden|daily|everyday|start/i,
    objectives: [
      { emoji: '👋', title: 'Introduce yourself' },
      { emoji: '☕', title: 'Order a coffee' },
      { emoji: '🍎', title: 'Buy fruit at the market' },
    ],
  },
  {
    title: 'On the road',
    description: 'Find your way, your bed and your train in a city that you have never seen.',
    goals: /travel|trip|abroad|holiday|vacation|explor/i,
    objectives: [
      { emoji: '🗺️', title: 'Ask for directions' },
      { emoji: '🏨', title: 'Check in at a hotel' },
      { emoji: '🚆', title: 'Take the train' },
    ],
  },
  {
    title: 'Among friends',
    description: 'Make plans, talk about your day and share a meal.',
    goals: /friend|famil|partner|people|connect|social|love/i,
    objectives: [
      { emoji: '📅', title: 'Make plans with a friend' },
      { emoji: '🌇', title: 'Talk about your day' },
      { emoji: '🍳', title: 'Cook dinner together' },
    ],
  },
  {
    title: 'At work',
    description: 'Say what you do, find a time for a meeting and ask for help.',
    goals: /job|work|career|business|profession/i,
    objectives: [
      { emoji: '💼', title: 'Say what you do' },
      { emoji: '🕙', title: 'Arrange a meeting' },
      { emoji: '🙋', title: 'Ask a colleague for help' },
    ],
  },
  {
    title: 'Feeling at home',
    description: 'Your rooms, your neighbours and the pharmacy around the corner.',
    goals: /live|mov|cultur|home|heritage/i,
    objectives: [
      { emoji: '🏠', title: 'Describe your home' },
      { emoji: '🪴', title: 'Meet the neighbours' },
      { emoji: '💊', title: 'Go to the pharmacy' },
    ],
  },
  {
    title: 'Telling stories',
    description: 'What happened yesterday, a film worth seeing and a holiday that you never forgot.',
    goals: /stor|film|book|music|interest|fluen/i,
    objectives: [
      { emoji: '⏳', title: 'Say what happened yesterday' },
      { emoji: '🎬', title: 'Recommend a film' },
      { emoji: '🏖️', title: 'Remember a holiday' },
    ],
  },
]

/** Returns all chapters, those that match the goal first. */
export function chaptersFor(goal: string): [Chapter, ...Chapter[]] {
  // Lower ranks sort first. The patterns have no `g` flag, so `test` keeps no position between
  // calls and gives the same answer however often the sort asks.
  const rank = (chapter: Chapter) => (chapter.goals.test(goal) ? 0 : 1)
  // `toSorted` copies, so the shared list keeps its order, and it is stable, so chapters of equal
  // rank stay as listed. "Travel for work" gives "On the road", "At work", then the other four; an
  // empty goal matches nothing and changes nothing. The cast to a non-empty tuple holds only while
  // `chapters` has an entry.
  return chapters.toSorted((one, other) => rank(one) - rank(other)) as [Chapter, ...Chapter[]]
}

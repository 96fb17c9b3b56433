type Objective = {
  title: string
  emoji: string
  /** The situation at the start. */
  setup: string
  learning: string
  practice: string
  roleplay: string
}
export type Chapter = { title: string; description: string; goals: RegExp; objectives: Objective[] }

const objective = (emoji: string, title: string, setup: string, learning: string, roleplay: string): Objective => ({
  emoji,
  title,
  setup,
  learning,
  practice: `Answer Brimo's questions with what you have just learnt.`,
  roleplay,
})

export const chapters: Chapter[] = [
  {
    title: 'First conversations',
    description: 'Meet people, order something warm and fill your basket: the talks of your first day.',
    goals: /confiden|daily|everyday|start/i,
    objectives: [
      objective(
        '👋',
        'Introduce yourself',
        'A neighbour waits for the lift with you.',
        'Your name, where you are from and what you like.',
        'Brimo is your new neighbour.',
      ),
      objective(
        '☕',
        'Order a coffee',
        'The small café on the corner has just opened.',
        'Asking politely, sizes and what goes with it.',
        'Brimo takes your order.',
      ),
      objective(
        '🍎',
        'Buy fruit at the market',
        'Saturday morning, and the stalls are full.',
        'Fruit, quantities and prices.',
        'Brimo sells the best apples in town.',
      ),
    ],
  },
  {
    title: 'On the road',
    description: 'Find your way, your bed and your train in a city that you have never seen.',
    goals: /travel|trip|abroad|holiday|vacation|explor/i,
    objectives: [
      objective(
        '🗺️',
        'Ask for directions',
        'Your phone has no signal and the old town is a maze.',
        'Left, right, straight on and how far it is.',
        'Brimo knows every street.',
      ),
      objective(
        '🏨',
        'Check in at a hotel',
        'You arrive with your suitcase after a long day.',
        'Your booking, your room and breakfast.',
        'Brimo works at the front desk.',
      ),
      objective(
        '🚆',
        'Take the train',
        'Ten minutes until the train to the coast leaves.',
        'Tickets, platforms and times.',
        'Brimo sells you the ticket.',
      ),
    ],
  },
  {
    title: 'Among friends',
    description: 'Make plans, talk about your day and share a meal.',
    goals: /friend|famil|partner|people|connect|social|love/i,
    objectives: [
      objective(
        '📅',
        'Make plans with a friend',
        'It is Thursday and the weekend is still empty.',
        'Suggesting, agreeing and finding a time.',
        'Brimo would love to do something.',
      ),
      objective(
        '🌇',
        'Talk about your day',
        'You meet a friend on the way home.',
        'What you did, and how it was.',
        'Brimo asks how your day went.',
      ),
      objective(
        '🍳',
        'Cook dinner together',
        'The kitchen is small and everyone is hungry.',
        'Ingredients and simple instructions.',
        'Brimo is the chef, you help.',
      ),
    ],
  },
  {
    title: 'At work',
    description: 'Say what you do, find a time for a meeting and ask for help.',
    goals: /job|work|career|business|profession/i,
    objectives: [
      objective(
        '💼',
        'Say what you do',
        'First coffee break in a new office.',
        'Jobs, tasks and what you like about them.',
        'Brimo sits at the next desk.',
      ),
      objective(
        '🕙',
        'Arrange a meeting',
        'Two calendars, and hardly a free hour.',
        'Days, times and polite suggestions.',
        'Brimo has a full calendar.',
      ),
      objective(
        '🙋',
        'Ask a colleague for help',
        'The printer has a mind of its own.',
        'Describing a problem and saying thanks.',
        'Brimo knows the printer well.',
      ),
    ],
  },
  {
    title: 'Feeling at home',
    description: 'Your rooms, your neighbours and the pharmacy around the corner.',
    goals: /live|mov|cultur|home|heritage/i,
    objectives: [
      objective(
        '🏠',
        'Describe your home',
        'A friend would like to see your new flat.',
        'Rooms, furniture and where things are.',
        'Brimo is on the phone.',
      ),
      objective(
        '🪴',
        'Meet the neighbours',
        'Someone has to water your plants in August.',
        'Small talk and asking for a favour.',
        'Brimo lives upstairs.',
      ),
      objective(
        '💊',
        'Go to the pharmacy',
        'Your throat has been sore since yesterday.',
        'What hurts, since when, and what helps.',
        'Brimo stands behind the counter.',
      ),
    ],
  },
  {
    title: 'Telling stories',
    description: 'What happened yesterday, a film worth seeing and a holiday that you never forgot.',
    goals: /stor|film|book|music|interest|fluen/i,
    objectives: [
      objective(
        '⏳',
        'Say what happened yesterday',
        'You have a story, and someone who wants to hear it.',
        'Past forms of everyday verbs.',
        'Brimo cannot wait for the end.',
      ),
      objective(
        '🎬',
        'Recommend a film',
        'Rain all evening, and nobody knows what to watch.',
        'What it is about and why it is good.',
        'Brimo is hard to please.',
      ),
      objective(
        '🏖️',
        'Remember a holiday',
        'An old photo falls out of a book.',
        'Places, people and how it felt.',
        'Brimo found the photo.',
      ),
    ],
  },
]

/** Returns all chapters, those that match the goal first. */
export function chaptersFor(goal: string): [Chapter, ...Chapter[]] {
  const rank = (chapter: Chapter) => (chapter.goals.test(goal) ? 0 : 1)
  return chapters.toSorted((one, other) => rank(one) - rank(other)) as [Chapter, ...Chapter[]]
}

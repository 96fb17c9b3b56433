/** What the tutor reports about the learner's goals after an onboarding or calibration. */
export const GOALS = [
  {
    title: 'Talk with people on your travels',
    description: 'Order, ask for the way and make friends without a phrase book.',
  },
  { title: 'Speak without fear', description: 'Short talks every day, until the first word comes by itself.' },
  { title: 'Understand the answer', description: 'Listen to natural speech and catch what matters.' },
]

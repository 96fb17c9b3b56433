/** What the tutor and the learner say in the scripts, with its English translation. */
export function scriptedLines(_language: string): { text: string; translation: string }[] {
  return []
}

/** Routes of the new flow that a build can be made to open with. "auto" decides by whether there is a learner. */
export const NEW_FLOW_START_SCREENS = {
  auto: 'auto',
  screenPicker: 'screen-picker',
  onboarding: 'onboarding',
  home: 'home',
  vocab: 'vocab',
  practice: 'practice',
  level: 'level',
  streak: 'streak',
  streakCompleted: 'streak-completed',
  objectiveResults: 'objective-results',
  objectiveSummary: 'objective-summary',
  conversationTranscript: 'conversation-transcript',
} as const

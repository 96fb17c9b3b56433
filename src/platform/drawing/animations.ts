import type { AnimationFile } from './animationPlayer'

const machine = 'State Machine 1'

/** The app's Rive animations, created by `npm run artwork`. `reports` lists the triggers that each animation fires. */
export const animations = {
  character: {
    source: require('@assets/animations/brimo_core_character.riv'),
    artboard: 'Brimo_voice_RestState_01',
    machine,
    reports: ['speakingReady', 'interruptionComplete'],
  },
  objectiveStart: {
    source: require('@assets/animations/objective_start.riv'),
    artboard: 'Brimo_Home_ToLesson',
    machine,
    reports: ['atRest'],
  },
  objectiveComplete: {
    source: require('@assets/animations/objective_complete.riv'),
    artboard: 'Brimo_Lesson_Complete',
    machine,
    reports: ['loop', 'pause out'],
  },
  splash: {
    source: require('@assets/animations/onboarding_splashscreen.riv'),
    artboard: 'dataBrimo_SplashScreen_onboarding ',
    machine,
    reports: ['textChange'],
  },
  mic: { source: require('@assets/animations/mic.riv'), artboard: 'mic', machine, reports: [] },
  notifications: { source: require('@assets/animations/notif.riv'), artboard: 'notif', machine, reports: [] },
  /** For dark backgrounds. */
  fireworks: {
    source: require('@assets/animations/fireworks.riv'),
    artboard: 'Fireworks',
    machine,
    reports: [],
  },
  fireworksOnBlue: {
    source: require('@assets/animations/fireworks_on_blue.riv'),
    artboard: 'Fireworks on blue',
    machine,
    reports: [],
  },
  /** Size 251 by 320. White numbers are readable on its lower half. */
  streakFire: {
    source: require('@assets/animations/streak_fire.riv'),
    artboard: 'Streak fire',
    machine,
    reports: [],
  },
  /** Aspect ratio 5:7. The trigger "start" makes a spark flare up, which then burns without end. */
  streakCelebration: {
    source: require('@assets/animations/streak_celebration.riv'),
    artboard: 'Streak celebration',
    machine,
    reports: ['burning'],
  },
  /** Aspect ratio 25:9. Loops forever. */
  onboardingGreeting: {
    source: require('@assets/animations/onboarding_greeting.riv'),
    artboard: 'Greeting',
    machine,
    reports: [],
  },
} satisfies Record<string, AnimationFile>

/*
 * Maps the name of each animation to its bundled file and to the names used inside that file.
 * `satisfies` checks the entries against `AnimationFile` but keeps their keys, so a misspelled
 * animation fails to compile. The compiler can't compare artboards, machine and reports with the
 * files: a rename there needs one here.
 */
import type { AnimationFile } from './animationPlayer'

const machine = 'State Machine 1'

/** The app's vector animations, written by `npm run artwork`, and what each tells the app while it plays. */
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
  mic: {
    source: require('@assets/animations/mic.riv'),
    artboard: 'mic',
    machine,
    reports: [],
  },
} satisfies Record<string, AnimationFile>

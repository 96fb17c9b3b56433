/*
 * Walks through a fixed list of questions by turn number and ignores what the learner says. The
 * app's start message asks question 0, and each answer then asks the question at its turn. Past
 * the end of the list, the script reports a fixed result.
 */
import type { Conversation } from '../../conversationTypes.ts'
import { translateCourseTo } from '../../course/inSpanish.ts'
import { languageCode } from '../../seeds/languages.ts'
import { GOALS } from './lines/goals.ts'
import { ASK_GOAL, ASK_LEVEL, ASK_NAME, ASK_NEW_LANGUAGE_GOAL, FINISH } from './lines/onboarding.ts'
import type { Line, Reply, Script } from './script.ts'

interface Question extends Line {
  stage: 'name' | 'goals' | 'level'
}

const NEW_LEARNER: Question[] = [
  { ...ASK_NAME, stage: 'name' },
  { ...ASK_GOAL, stage: 'goals' },
  { ...ASK_LEVEL, stage: 'level' },
]
/**
 * Leaves out the name, so the interview is one turn shorter.
 */
const NEW_LANGUAGE: Question[] = [
  { ...ASK_NEW_LANGUAGE_GOAL, stage: 'goals' },
  { ...ASK_LEVEL, stage: 'level' },
]

/** Interviews a new learner in their native language. Starts when the app sends `start_onboarding_conversation`. */
export function onboardingScript({ nativeLanguage, details }: Conversation): Script {
  const language = languageCode(nativeLanguage)
  const questions = details.addsLanguage ? NEW_LANGUAGE : NEW_LEARNER

  // For a new learner, turns 0 to 2 ask for name, goals and level, and turn 3 finishes. With an
  // added language, turn 2 already finishes.
  function ask(turn: number): Reply {
    const question = questions[turn]
    if (question) {
      return { ...question, messages: [{ type: 'onboarding_stage', data: { stage: question.stage } }] }
    }
    const insights = translateCourseTo(nativeLanguage, GOALS)
    const result = { goal: insights[0]?.title, level: 1, insights }
    const data = { mode: 'onboarding', reason: 'complete', applied: true, result }
    return { ...FINISH, messages: [{ type: 'router_done', data }] }
  }

  return {
    language,
    // The tutor stays silent until the start message arrives.
    open: () => null,
    answer: (_said, turn) => ask(turn),
    receive: (type) => (type === 'start_onboarding_conversation' ? { reply: ask(0) } : {}),
  }
}

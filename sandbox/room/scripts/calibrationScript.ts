/*
 * Holds one pending proposal in a closure. An answer fills it through `propose`, which also
 * announces it as `router_proposed`, and the app's `confirm_router` sends the same data back as
 * `router_applied`. The script itself stores no new level or goal; it only returns replies and
 * messages.
 */
import type { Conversation } from '../../conversationTypes.ts'
import { translateCourseTo } from '../../course/inSpanish.ts'
import { languageCode } from '../../seeds/languages.ts'
import { ASK_CHANGE, ASK_GOALS, KEEP_PLAN, SHOW_GOALS, SHOW_LEVEL } from './lines/calibration.ts'
import { GOALS } from './lines/goals.ts'
import type { Reply, Script, ScriptedMessage } from './script.ts'

const HIGHEST_LEVEL = 5

/** Asks in the learner's native language about their goals or level, then proposes a change of the plan. */
export function calibrationScript({ details, nativeLanguage, level }: Conversation): Script {
  const language = languageCode(nativeLanguage)
  const insights = translateCourseTo(nativeLanguage, GOALS)
  let proposal: Record<string, unknown> = {}

  // Replaces any earlier proposal, so a confirmation refers to the latest one.
  function propose(line: Reply, data: Record<string, unknown>): Reply {
    proposal = { mode: 'calibration', ...data }
    return { ...line, messages: [{ type: 'router_proposed', data: proposal }] }
  }

  return {
    language,
    open: () => (details.intent ? ASK_GOALS : ASK_CHANGE),
    answer(said) {
      if (/level|nivel/i.test(said)) {
        // One level up, or one down from the top, so that the proposal differs from the current
        // level: 2 becomes 3, and 5 becomes 4.
        const next = level < HIGHEST_LEVEL ? level + 1 : level - 1
        return propose(SHOW_LEVEL, { action: 'set_level', params: { level: next, insights } })
      }
      return propose(SHOW_GOALS, { action: 'set_goal', params: { goal: insights[0]?.title, insights } })
    },
    receive(type) {
      const done: ScriptedMessage = {
        type: 'router_done',
        data: { mode: 'calibration', reason: 'confirmed', applied: true },
      }
      if (type === 'confirm_router') return { messages: [{ type: 'router_applied', data: proposal }, done] }
      return type === 'cancel_router' ? { reply: KEEP_PLAN } : {}
    },
  }
}

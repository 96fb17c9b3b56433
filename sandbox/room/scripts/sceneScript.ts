import type { Conversation } from '../../conversationTypes.ts'
import { languageCode } from '../../seeds/languages.ts'
import { GOODBYE } from './lines/freeChat.ts'
import { SMALL_TALK } from './lines/smallTalk.ts'
import { sceneOf } from './scenes.ts'
import type { Line, Script } from './script.ts'

const TIPS = { session: 'session_tip', lesson: 'lesson_tip' } as const

/**
 * Plays a scene, for objectives, lessons and roleplays. Lessons and roleplays end with the scene.
 * Objectives continue with small talk until the app ends them.
 */
export function sceneScript({ kind, objective, title, details, language }: Conversation): Script {
  const { lines } = sceneOf({ title: objective?.title ?? title, details })
  const turns = [...lines, ...SMALL_TALK]
  return {
    language: languageCode(language),
    tip: kind === 'session' || kind === 'lesson' ? TIPS[kind] : undefined,
    open: () => lines[0] as Line,
    answer(_said, turn) {
      if (kind !== 'session' && turn === lines.length) return { ...GOODBYE, isLast: true }
      const line = turns[turn] ?? lineAtTurn(SMALL_TALK, turn - turns.length)
      const isComplete = objective && turn === lines.length - 1
      return {
        ...line,
        messages: isComplete ? [{ type: 'objective_complete', data: { objective_id: String(objective.id) } }] : [],
      }
    },
  }
}

/** Returns the line for a turn. Starts again after the last line. */
export function lineAtTurn(lines: Line[], turn: number) {
  return lines[turn % lines.length] as Line
}

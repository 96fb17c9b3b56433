import type { Conversation } from '../../conversations.ts'
import { scriptLanguage } from './languages.ts'
import { GOODBYE } from './lines/freeChat.ts'
import { SMALL_TALK } from './lines/smallTalk.ts'
import { sceneOf } from './scenes.ts'
import type { Line, Script } from './script.ts'

const TIPS = { session: 'session_tip', lesson: 'lesson_tip' } as const

/**
 * Objectives, lessons and roleplays: a scene from beginning to end. After an objective the app takes its leave, and
 * until then the talk goes on; the others end with the scene.
 */
export function sceneScript({ kind, objective, title, details, language }: Conversation): Script {
  const { lines } = sceneOf({ title: objective?.title ?? title, details })
  const turns = [...lines, ...SMALL_TALK]
  return {
    language: scriptLanguage(language),
    tip: kind === 'session' || kind === 'lesson' ? TIPS[kind] : undefined,
    open: () => lines[0] as Line,
    answer(_said, turn) {
      if (kind !== 'session' && turn === lines.length) return { ...GOODBYE, isLast: true }
      const line = turns[turn] ?? atTurn(SMALL_TALK, turn - turns.length)
      // Said again with each later turn: the app may have lost the room when it was said first.
      const isComplete = objective && turn >= lines.length - 1
      return {
        ...line,
        signals: isComplete ? [{ type: 'objective_complete', data: { objective_id: String(objective.id) } }] : [],
      }
    },
  }
}

/** Begins anew after the last line. */
export function atTurn(lines: Line[], turn: number) {
  return lines[turn % lines.length] as Line
}

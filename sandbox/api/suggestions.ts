import { Hono } from 'hono'
import { z } from 'zod'
import { objectiveWords } from '../course/words.ts'
import { fail, readBody } from '../httpErrors.ts'
import { scriptedLines } from '../room/scripts/allLines.ts'
import { lessonLibrary, roleplayLibrary } from '../seeds/libraries.ts'
import type { LearnerRequest } from './learner.ts'

/** Endpoints that suggest what to talk about, or what to answer. */
export const suggestions = new Hono<LearnerRequest>()

const pickRandom = <Item>(items: Item[]) => items[Math.floor(Math.random() * items.length)] as Item

suggestions.post('/lessons/suggestions', (context) => context.json({ goal: pickRandom(lessonLibrary).goal }))

suggestions.post('/roleplays/suggestions', (context) => {
  const { user_role, ai_role, scenario } = pickRandom(roleplayLibrary)
  return context.json({ user_role, ai_role, scenario })
})

const SuggestionRequest = z.object({
  conversationHistory: z.array(z.object({ role: z.enum(['user', 'assistant']), message: z.string() })),
})

suggestions.post('/roleplays/response-suggestions', async (context) => {
  const { conversationHistory } = await readBody(context, SuggestionRequest)
  const question = conversationHistory.findLast((turn) => turn.role === 'assistant')?.message ?? ''
  const { language, title } = await context.var.asCaller(async (sql) => {
    const [latest] = await sql<{ language: string; title: string }>`
      select language, title from learning.conversations order by id desc limit 1`
    return latest ?? fail(409, 'There is no conversation')
  })
  const scripted = scriptedLines(language, 'English').find((line) => line.reply && question.includes(line.text))
  const example = pickRandom(objectiveWords(language, 'English', title))
  return context.json({ suggestion: scripted?.reply ?? example.usage_context ?? example.text })
})

/*
 * Checks the record schemas against sample data in both directions: values that must pass
 * unchanged, and values that must be refused. Valid base records stand at the top, and many cases
 * spread one of them and change one field, so that a failure points to that field. The last two
 * tests cover what parsing changes: unknown fields go, a default is filled in, and numeric text
 * becomes a number.
 */
import type { z } from 'zod'
import { LEVELS } from '../constants'
import { ConversationHistoryResponseSchema } from './conversation'
import { PlanResponseSchema } from './plan'
import { RouterProposedSchema } from './router'
import { LevelSchema, numberEnum, type User, UserPreferencesSchema, UserSchema } from './user'

/**
 * There is no `appsflyer_id`, because that field may be missing. `full_name` and `timezone` may be
 * null, but not missing.
 */
const user: User = {
  id: 'u1',
  created_at: '2025-03-07T09:00:00Z',
  email: 'ana@example.com',
  full_name: null,
  native_language: 'English',
  timezone: null,
  convo_tutorial: false,
  show_lesson_tip: true,
  display_name: 'Ana',
}
/**
 * Typed as the input of the schema, because `teaching_style` has a default: it may be missing
 * before parsing, but not after.
 */
const preferences: z.input<typeof UserPreferencesSchema> = {
  id: 1,
  user_id: 'u1',
  tutor_voice: 'sage',
  language_preferences: null,
  hands_free_mode: false,
  show_tip: true,
  show_subtitles: true,
}
const chapter = { id: 1, title: 'First steps', objectives: [], draft_chapters: [] }
const readyPlan = {
  status: 'ready',
  historical_chapters: [],
  completed_chapters: [],
  active_chapter: { ...chapter, objectives: [{ id: 1, title: 'Order a coffee', emoji: '☕', status: 'paused' }] },
  insights: null,
}
const proposal = { mode: 'free_chat', action: 'start_roleplay', params: { title: 'Café', description: 'Order' } }
/**
 * `params` is spread last, so a case can add a level and could also replace the empty insights.
 */
const change = (params: object) => ({ mode: 'calibration', action: 'set_level', params: { insights: [], ...params } })
const talk = { id: 1, title: null, type: 'session', created_at: '', duration: null, conversation_status: 'ended' }

it.each([
  ['a user without attribution id', UserSchema, user],
  ['a ready plan with an unknown objective status', PlanResponseSchema, readyPlan],
  ['a roleplay proposal without roles', RouterProposedSchema, proposal],
  ['a level proposal', RouterProposedSchema, change({ level: 3 })],
  ['a history row', ConversationHistoryResponseSchema, [talk]],
])('accepts %s', (_, schema, value) => {
  // Comparing with the input also shows that the schema drops or changes none of the given fields.
  expect(schema.parse(value)).toEqual(value)
})

it.each([
  ['a level as text', LevelSchema, '3'],
  ['a user without name field', UserSchema, { ...user, full_name: undefined }],
  ['a null teaching style', UserPreferencesSchema, { ...preferences, teaching_style: null }],
  ['a ready plan without chapter', PlanResponseSchema, { ...readyPlan, active_chapter: undefined }],
  [
    'a plan with a paused past chapter',
    PlanResponseSchema,
    { ...readyPlan, historical_chapters: [{ ...chapter, status: 'paused' }] },
  ],
  ['a plan status of our own', PlanResponseSchema, { status: 'not_fetched' }],
  ['a level outside the levels', RouterProposedSchema, change({ level: 6 })],
  ['a proposal of the wrong mode', RouterProposedSchema, { ...proposal, mode: 'calibration' }],
  ['an unknown kind of talk', ConversationHistoryResponseSchema, [{ ...talk, type: 'vocab_practice' }]],
])('rejects %s', (_, schema, value) => {
  // `safeParse` returns the failure as a result, where `parse` would throw.
  expect(schema.safeParse(value).success).toBe(false)
})

it('removes unknown fields, and adds default values', () => {
  expect(UserSchema.parse({ ...user, secret: 1 })).toEqual(user)
  // A plan that is still generating has no active chapter in its schema, so the chapter is removed
  // instead of causing an error.
  expect(PlanResponseSchema.parse({ status: 'generating', active_chapter: chapter })).toEqual({ status: 'generating' })
  expect(UserPreferencesSchema.parse(preferences).teaching_style).toBe('balanced')
})

it('converts a level from text where servers send text', () => {
  const level = numberEnum(LEVELS)
  expect(level.parse('3')).toBe(3)
  // 6 is a valid number and fails only at the list of levels, so it gets our message. "three"
  // becomes NaN and already fails as a number.
  expect(level.safeParse(6).error?.issues[0]?.message).toBe('Invalid enum value. Expected one of: 1, 2, 3, 4, 5')
  expect(level.safeParse('three').success).toBe(false)
})

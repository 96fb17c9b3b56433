/**
 * Messages between the tutor and the app during a talk. The tutor proposes to continue a free chat as a roleplay or
 * lesson, or to set a new goal or level, and the app confirms or cancels. With "router_done" the tutor ends the talk.
 */
import { z } from 'zod'
import { CHAT_TYPES, CONVO_TYPES } from '../constants'
import { OnboardingInsightSchema, VoiceOnboardingResultSchema } from './plan'
import { LevelSchema } from './user'

export const ROUTER_EVENTS = {
  PROPOSED: 'router_proposed',
  APPLIED: 'router_applied',
  DONE: 'router_done',
  FAILED: 'router_failed',
} as const

export const ROUTER_COMMANDS = { CONFIRM: 'confirm_router', CANCEL: 'cancel_router' } as const

const freeChat = z.literal(CONVO_TYPES.FREE_CHAT)
const calibration = z.literal(CONVO_TYPES.CALIBRATION)
const text = z.string().min(1)
const insights = z.array(OnboardingInsightSchema)

const SetGoal = z.object({
  mode: calibration,
  action: z.literal('set_goal'),
  params: z.object({ goal: text, insights }),
})
const SetLevel = z.object({
  mode: calibration,
  action: z.literal('set_level'),
  params: z.object({ level: LevelSchema, insights }),
})

export const RouterProposedSchema = z.discriminatedUnion('action', [
  z.object({
    mode: freeChat,
    action: z.literal('start_roleplay'),
    params: z.object({
      title: text,
      description: text,
      userRole: z.string().optional(),
      aiRole: z.string().optional(),
      icon: z.string().optional(),
    }),
  }),
  z.object({
    mode: freeChat,
    action: z.literal('start_lesson'),
    params: z.object({ title: text, description: text, icon: z.string().optional() }),
  }),
  SetGoal,
  SetLevel,
])
export type RouterProposed = z.infer<typeof RouterProposedSchema>

export const RouterAppliedSchema = z.discriminatedUnion('action', [
  z.object({
    mode: freeChat,
    action: z.literal('start_roleplay'),
    params: z.object({ fromMode: freeChat, toMode: z.literal(CHAT_TYPES.ROLEPLAY), conversationId: z.number() }),
  }),
  z.object({
    mode: freeChat,
    action: z.literal('start_lesson'),
    params: z.object({ fromMode: freeChat, toMode: z.literal(CHAT_TYPES.LESSON), conversationId: z.number() }),
  }),
  SetGoal,
  SetLevel,
])
export type RouterApplied = z.infer<typeof RouterAppliedSchema>

const outcome = { reason: z.string(), applied: z.boolean() }

export const RouterDoneSchema = z.discriminatedUnion('mode', [
  z.object({ mode: z.literal(CONVO_TYPES.ONBOARDING), ...outcome, result: VoiceOnboardingResultSchema.optional() }),
  z.object({ mode: calibration, ...outcome }),
  z.object({ mode: freeChat, ...outcome }),
])
export type RouterDone = z.infer<typeof RouterDoneSchema>

/** The tutor sends this each time the spoken onboarding reaches a new stage. */
export const ONBOARDING_STAGE_EVENT = 'onboarding_stage'
export const ONBOARDING_STAGES = ['name', 'goals', 'level'] as const
export type OnboardingStage = (typeof ONBOARDING_STAGES)[number]
export const OnboardingStageEventSchema = z.object({ stage: z.enum(ONBOARDING_STAGES) })

/** The data of the message "handoff_ready": the free chat can now continue as this kind of talk. */
export const FreeChatHandoffReadySchema = z.object({ mode: z.enum(CHAT_TYPES) })

/*
 * Picks the script that drives a conversation, by the kind of the conversation.
 */
import type { Conversation } from '../../conversationTypes.ts'
import { calibrationScript } from './calibrationScript.ts'
import { freeChatScript } from './freeChatScript.ts'
import { onboardingScript } from './onboardingScript.ts'
import { sceneScript } from './sceneScript.ts'
import type { Script } from './script.ts'

/**
 * There is no default case: under strict null checks, a new kind without a case fails to compile,
 * because the function could then return undefined.
 */
export function createScript(conversation: Conversation): Script {
  switch (conversation.kind) {
    case 'free_chat':
      return freeChatScript(conversation)
    case 'calibration':
      return calibrationScript(conversation)
    case 'onboarding':
      return onboardingScript(conversation)
    case 'session':
    case 'lesson':
    case 'roleplay':
    case 'vocab_practice': // never used: `VocabCoach` needs no script
      return sceneScript(conversation)
  }
}

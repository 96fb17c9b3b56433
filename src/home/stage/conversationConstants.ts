/** The pills of the top bar springing back once the stage is home again. */
export const PILLS_SPRING = { mass: 1, damping: 22, stiffness: 180 } as const

/** How far into a conversation the home's texts, button and dots have gone. */
export const HOME_CONTENT_HIDE_LP = 0.12
export const HOME_CONTENT_REVEAL_MS = 120
export const OBJECTIVE_CARD_FADE_MS = 280

/** Said over the celebration while the results are fetched. */
export const CONVERSATION_COMPLETE_SCRIPT_KEYS = [
  'new.conversation.complete.recapProgress',
  'new.conversation.complete.recapWrapping',
] as const

/** The tutor gathers its pills before the celebration has it; one that can't is not waited for longer. */
export const LONGEST_MORPH_MS = 4000
export const HEADER_OUT_AFTER_PAUSE_MS = 600
export const COMPLETE_FOOTER_SLIDE_MS = 600
export const COMPLETE_FOOTER_TRANSLATE_Y = 120

/** Back from the header, softer than the stage's own way. */
export const SOFT_DESCENT = { damping: 18, stiffness: 110, mass: 1, energyThreshold: 1e-5 } as const

/*
 * Lines for the talk about goals and level, each with the tutor's words before the bar and a
 * possible answer after it. `allLines.ts` collects every export of this module, so each one must
 * be a line.
 */
import { nativeLine } from '../script.ts'

export const ASK_GOALS = nativeLine({
  en: 'Let us look at your goals together. What would you like to do in your new language? | I would like to talk with people when I travel.',
  es: 'Vamos a ver tus objetivos. ¿Qué te gustaría hacer en tu nuevo idioma? | Me gustaría hablar con la gente cuando viajo.',
})

/**
 * The sample answer names no level, so `calibrationScript` replies to it with new goals.
 */
export const ASK_CHANGE = nativeLine({
  en: 'Hi! Your plan can change with you. What would you like to be different? | I would like new goals.',
  es: '¡Hola! Tu plan puede cambiar contigo. ¿Qué te gustaría cambiar? | Me gustaría tener nuevos objetivos.',
})

export const SHOW_GOALS = nativeLine({
  en: 'What a good reason to learn! I have written down new goals for you. Have a look. | Thank you, they look good.',
  es: '¡Qué buena razón para aprender! He escrito objetivos nuevos para ti. Míralos. | Gracias, tienen buena pinta.',
})

export const SHOW_LEVEL = nativeLine({
  en: 'You speak well! I think another level fits you better now. Have a look. | Thank you, let me see.',
  es: '¡Hablas bien! Creo que ahora te va mejor otro nivel. Míralo. | Gracias, a ver.',
})

/**
 * Reply to `cancel_router`. Its sample answer leads to a proposal of goals again.
 */
export const KEEP_PLAN = nativeLine({
  en: 'Then everything stays as it is. Is there something else you would like to change? | Yes, I would like other goals.',
  es: 'Entonces todo se queda como está. ¿Hay otra cosa que quieras cambiar? | Sí, quiero otros objetivos.',
})

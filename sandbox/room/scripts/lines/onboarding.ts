/*
 * Questions and closing words of the interview with a new learner, each with a sample answer after
 * the bar. `onboardingScript` sets their order and adds the stages; the replies do not depend on
 * what the learner says.
 */
import { nativeLine } from '../script.ts'

export const ASK_NAME = nativeLine({
  en: 'Hi, I am Brimo! Soon you will speak a new language with me. First, what is your name? | Hi Brimo, my name is Alex.',
  es: '¡Hola, soy Brimo! Pronto vas a hablar un nuevo idioma conmigo. Primero, ¿cómo te llamas? | Hola, Brimo, me llamo Alex.',
})

/**
 * Only for a first language; `ASK_NEW_LANGUAGE_GOAL` takes its place when a language is added.
 */
export const ASK_GOAL = nativeLine({
  en: 'Lovely to meet you! Why would you like to learn this language? | I travel a lot and want to talk with people.',
  es: '¡Encantado de conocerte! ¿Por qué quieres aprender este idioma? | Viajo mucho y quiero hablar con la gente.',
})

export const ASK_NEW_LANGUAGE_GOAL = nativeLine({
  en: 'Another language, how exciting! What would you like to do with this one? | I travel a lot and want to talk with people.',
  es: 'Otro idioma, ¡qué emoción! ¿Qué te gustaría hacer con este? | Viajo mucho y quiero hablar con la gente.',
})

/**
 * Comes last in both interviews, so it must follow on from either question about goals.
 */
export const ASK_LEVEL = nativeLine({
  en: 'That is a wonderful reason. And how much can you say already? | I know a few words and phrases.',
  es: 'Es una razón estupenda. ¿Y cuánto sabes decir ya? | Sé algunas palabras y frases.',
})

export const FINISH = nativeLine({
  en: 'Perfect, now I know all I need. I am making a plan just for you! | Great, I am looking forward to it!',
  es: 'Perfecto, ya sé todo lo que necesito. ¡Voy a preparar un plan solo para ti! | ¡Genial, qué ganas!',
})

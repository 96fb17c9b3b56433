/**
 * Maps the app's voice names and language codes to the synthesiser's settings, with a fallback for
 * both lookups.
 */
type Voice = {
  /** Name of the synthesiser's voice variant. */
  variant: string
  /** Words per minute, slow enough for learners. */
  rate: number
  pitch: number
  pitchRange: number
}

const VOICES: Record<string, Voice> = {
  sage: { variant: 'f2', rate: 138, pitch: 40, pitchRange: 55 },
  verse: { variant: 'm3', rate: 148, pitch: 80, pitchRange: 70 },
  coral: { variant: 'Annie', rate: 150, pitch: 58, pitchRange: 70 },
  ash: { variant: 'michael', rate: 130, pitch: 36, pitchRange: 40 },
}

export function findVoice(voice: string): Voice {
  // An unknown name gets the voice `sage` instead of an error.
  return VOICES[voice] ?? (VOICES.sage as Voice)
}

const ACCENTS: Record<string, string> = { en: 'en-us', es: 'es-419', pt: 'pt-br' }

/**
 * Codes without an entry pass through: "es" becomes "es-419", but "fr" stays "fr".
 */
export const findAccent = (language: string) => ACCENTS[language] ?? language

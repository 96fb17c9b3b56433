type Character = {
  /** Name of the synthesiser's voice variant. */
  variant: string
  /** Words per minute, slow enough for learners. */
  rate: number
  pitch: number
  liveliness: number
}

const CHARACTERS: Record<string, Character> = {
  sage: { variant: 'f2', rate: 138, pitch: 40, liveliness: 55 },
  verse: { variant: 'm3', rate: 148, pitch: 80, liveliness: 70 },
  coral: { variant: 'Annie', rate: 150, pitch: 58, liveliness: 70 },
  ash: { variant: 'michael', rate: 130, pitch: 36, liveliness: 40 },
}

export function characterOf(voice: string): Character {
  return CHARACTERS[voice] ?? (CHARACTERS.sage as Character)
}

/** Accents for language codes that the synthesiser does not know, or speaks with another accent. */
const ACCENTS: Record<string, string> = {
  en: 'en-us',
  'en-US': 'en-us',
  'en-GB': 'en-gb',
  es: 'es-419',
  pt: 'pt-br',
  zh: 'cmn',
  no: 'nb',
}

export function accentOf(language: string) {
  return ACCENTS[language] ?? ACCENTS[language.slice(0, 2)] ?? language.toLowerCase()
}

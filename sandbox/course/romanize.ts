import { romanize as romanizeKorean } from 'es-hangul'

/** Returns the text in Latin letters, or null if the language already uses them. */
export const romanize = (text: string, language: string) => (language === 'Korean' ? romanizeKorean(text) : null)

import anyAscii from 'any-ascii'
import { romanize as romanizeKorean } from 'es-hangul'
import { pinyin } from 'pinyin-pro'
import { toRomaji } from 'wanakana'
import { languages } from '../seeds/languages.ts'

const romanizers: Record<string, (text: string) => string> = {
  Chinese: (text) => pinyin(text, { nonZh: 'consecutive' }),
  Japanese: (text) => toRomaji(text),
  Korean: romanizeKorean,
}
const romanized = new Set(languages.filter((one) => one.supports_romanization).map((one) => one.name))

/** Returns the text in Latin letters, or null if the language already uses them. */
export function romanize(text: string, language: string) {
  if (!romanized.has(language)) return null
  return (romanizers[language] ?? anyAscii)(text)
}

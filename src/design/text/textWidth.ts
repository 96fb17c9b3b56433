/** Average width of a letter, as a fraction of the font size. */
const LETTER_WIDTH = 0.55

/** Letters of Thai, Japanese and Chinese, which have no spaces between words. */
const UNSPACED_LETTERS = /[\u0e00-\u0e7f\u3040-\u30ff\u3400-\u9fff]\p{Mn}*/gu
/** A place where a line can end. Has no width. The space is for `wrapTextToLines`, which breaks lines only at spaces. */
const LINE_BREAK = '\u200b '
/** Letters of Chinese, Japanese and Korean, which are about twice as wide as others. */
const WIDE_LETTERS = /[\u3000-\u9fff\uac00-\ud7af\uff00-\uff60]/g

/** Adds a `LINE_BREAK` after each letter of the languages without spaces between words. */
export const addLineBreaks = (text: string) => text.replace(UNSPACED_LETTERS, `$&${LINE_BREAK}`)

/** Estimates the width of a line. Accents and vowel signs above or below a letter have no width. */
export function estimateTextWidth(text: string, fontSize: number) {
  const letters = text.replaceAll(LINE_BREAK, '').replace(/[\p{Mn}\u200b]/gu, '')
  return letters.replace(WIDE_LETTERS, '$&$&').length * LETTER_WIDTH * fontSize
}

// Punctuation that belongs to the word before it, and punctuation that belongs to the word after it. Straight quotes
// are in both lists.
const CLOSING_MARKS = new Set(`.,!?;:)]}»›…’”"'。、！？；：，．）】」』〕］｝〉》％‰℃℉،؛؟`)
const OPENING_MARKS = new Set(`([{«‹¿¡‘“"'（【「『〔［｛〈《`)

export const beginsWithClosingMark = (text = '') => CLOSING_MARKS.has(text.charAt(0))
export const endsWithOpeningMark = (text: string) => OPENING_MARKS.has(text.slice(-1))

/**
 * French has a space before these marks. Replaces it with a non-breaking space, so that no line begins with a mark.
 * Doesn't change the length of the text.
 */
export const keepMarksInLine = (text: string) => text.replace(/ (?=[?!:;»])/g, '\u00a0')

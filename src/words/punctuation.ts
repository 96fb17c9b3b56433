// Marks that belong to the word before them, and marks that belong to the word after. Straight quotes can be either.
const CLOSING_MARKS = new Set(`.,!?;:)]}»›…’”"'。、！？；：，．）】」』〕］｝〉》％‰℃℉،؛؟`)
const OPENING_MARKS = new Set(`([{«‹¿¡‘“"'（【「『〔［｛〈《`)

export const beginsWithClosingMark = (text = '') => CLOSING_MARKS.has(text.charAt(0))
export const endsWithOpeningMark = (text: string) => OPENING_MARKS.has(text.slice(-1))

/** French sets these marks apart from their word, but none may begin a line. As long as the text was. */
export const keepMarksInLine = (text: string) => text.replace(/ (?=[?!:;»])/g, '\u00a0')

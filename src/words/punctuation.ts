// Marks that belong to the word before them, and marks that belong to the word after. Straight quotes can be either.
const CLOSING_MARKS = new Set(`.,!?;:)]}»›…’”"'。、！？；：，．）】」』〕］｝〉》％‰℃℉،؛؟`)
const OPENING_MARKS = new Set(`([{«‹¿¡‘“"'（【「『〔［｛〈《`)

export const beginsWithClosingMark = (text = '') => CLOSING_MARKS.has(text.charAt(0))
export const endsWithOpeningMark = (text: string) => OPENING_MARKS.has(text.slice(-1))

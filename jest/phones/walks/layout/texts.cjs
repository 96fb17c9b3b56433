const { toColor } = require('./paints.cjs')
const { styleOf } = require('./props.cjs')

const { ParagraphBuilder, ParagraphStyle, TextAlign, TextStyle, UnderlineDecoration } = engines.canvasKit
const DEFAULT_FONT_SIZE = 14
/** `adjustsFontSizeToFit` shrinks letters down to this size and keeps the line height (`TextLayoutManager.kt`). */
const SMALLEST_FONT_SIZE = 4
const SHRINKING_STEP = 0.5
/** Height of a capital letter in Lexend, the app's font, relative to the font size. */
const CAPITAL_HEIGHT = 0.7
const ALIGNMENTS = { left: 'Left', right: 'Right', center: 'Center', justify: 'Justify' }

exports.isTextField = ({ type }) => /TextInput/.test(type)
exports.isTextView = (view) => view.type === 'RCTText' || exports.isTextField(view)

/**
 * Returns the parts of a text with their styles. Inner texts inherit the style and `allowFontScaling` of outer ones.
 */
function spansOf(view, inheritedStyle = {}, isScaledByDefault = true) {
  const { allowFontScaling = isScaledByDefault, maxFontSizeMultiplier, text, placeholder } = view.props
  const style = { ...inheritedStyle, ...styleOf(view) }
  const scale = allowFontScaling ? Math.min(phone.screen.fontScale, maxFontSizeMultiplier || Infinity) : 1
  const children = exports.isTextField(view) ? [text || placeholder || ' '] : view.children
  return children.flatMap((child) => {
    if (typeof child !== 'string') return spansOf(child, style, allowFontScaling)
    return { text: style.textTransform === 'uppercase' ? child.toUpperCase() : child, style, scale }
  })
}

/** `fitScale` is the factor by which `adjustsFontSizeToFit` shrinks the letters. */
function layOut(spans, { width, numberOfLines, fitScale }) {
  const paragraphStyle = new ParagraphStyle({
    textStyle: { fontFamilies: ['System'] },
    applyRoundingHack: false,
    textAlign: TextAlign[ALIGNMENTS[spans[0]?.style.textAlign] ?? 'Left'],
    ...(numberOfLines > 0 && { maxLines: numberOfLines, ellipsis: '…' }),
  })
  const builder = ParagraphBuilder.MakeFromFontProvider(paragraphStyle, engines.fonts)
  for (const { text, style, scale } of spans) {
    const fontSize = Math.max((style.fontSize ?? DEFAULT_FONT_SIZE) * scale * fitScale, SMALLEST_FONT_SIZE)
    const textStyle = new TextStyle({
      color: toColor(style.color ?? 'black'),
      fontFamilies: [style.fontFamily, 'System'].filter(Boolean),
      fontSize,
      letterSpacing: (style.letterSpacing ?? 0) * scale,
      ...(style.lineHeight && { heightMultiplier: (style.lineHeight * scale) / fontSize, halfLeading: true }),
      ...(style.textDecorationLine === 'underline' && { decoration: UnderlineDecoration }),
    })
    builder.pushStyle(textStyle)
    builder.addText(text)
    builder.pop()
  }
  const paragraph = builder.build()
  builder.delete()
  paragraph.layout(Number.isFinite(width) ? width + 0.5 : 1e5) // rounding must not break a line that just fits
  return paragraph
}

/** Returns the largest scale at which the text fits into its lines and height. */
function findFitScale(spans, { width, height, numberOfLines }) {
  const largestSize = Math.max(...spans.map(({ style }) => style.fontSize ?? DEFAULT_FONT_SIZE))
  for (let size = largestSize; size > SMALLEST_FONT_SIZE; size -= SHRINKING_STEP) {
    const paragraph = layOut(spans, { width, numberOfLines: 0, fitScale: size / largestSize })
    const fitsLines = !numberOfLines || paragraph.getNumberOfLines() <= numberOfLines
    if (fitsLines && paragraph.getHeight() <= height + 1) return size / largestSize
  }
  return SMALLEST_FONT_SIZE / largestSize
}

const paragraphs = new Map()

/** Returns the laid-out paragraph of a text view. Keeps it for the next call. */
exports.paragraphOf = (view, width, height = Infinity) => {
  const isSingleLine = exports.isTextField(view) && !view.props.multiline
  const { numberOfLines = isSingleLine ? 1 : 0, adjustsFontSizeToFit } = view.props
  const spans = spansOf(view)
  const key = JSON.stringify([spans, numberOfLines, adjustsFontSizeToFit, width, height])
  const known = paragraphs.get(key)
  if (known) return known
  const fitScale = adjustsFontSizeToFit ? findFitScale(spans, { width, height, numberOfLines }) : 1
  const paragraph = Object.assign(layOut(spans, { width, numberOfLines, fitScale }), { fitScale })
  paragraphs.set(key, paragraph)
  return paragraph
}

/** Returns the lines of a text as `onTextLayout` reports them. */
exports.linesOf = (view, width, height) => {
  const spans = spansOf(view)
  const text = spans.map((span) => span.text).join('')
  const paragraph = exports.paragraphOf(view, width, height)
  const fontSize = (spans[0]?.style.fontSize ?? DEFAULT_FONT_SIZE) * paragraph.fitScale
  return paragraph.getLineMetrics().map(({ startIndex, endIndex, width }) => ({
    text: text.slice(startIndex, endIndex),
    width,
    capHeight: CAPITAL_HEIGHT * fontSize,
  }))
}

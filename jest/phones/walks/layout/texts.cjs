const { canvasKit, fonts } = engines

/** Reanimated keeps some finished animations in place of their values. */
function settle(value) {
  if (Array.isArray(value)) return value.map(settle)
  if (!value || typeof value !== 'object') return value
  if ('current' in value && 'finished' in value) return value.current
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, settle(part)]))
}

/** The style of a view, including the values that Reanimated has computed. */
exports.styleOf = ({ props }) =>
  Object.assign({}, ...[props.style].flat(9), props.jestAnimatedStyle && settle(props.jestAnimatedStyle.value))

/** The props of a view, including those that Reanimated has computed. */
exports.propsOf = ({ props }) => ({ ...props, ...settle(props.jestAnimatedProps?.value) })

const DEFAULT_FONT_SIZE = 14
const ALIGNMENTS = { left: 'Left', right: 'Right', center: 'Center', justify: 'Justify' }
/** `adjustsFontSizeToFit` shrinks letters down to this size and keeps the line height (`TextLayoutManager.kt`). */
const SMALLEST_FONT_SIZE = 4

/** Returns the parts of a text with their styles. Inner texts inherit the style of outer ones. */
function spansOf(view, inherited = {}) {
  const { allowFontScaling = true, maxFontSizeMultiplier } = view.props
  const style = { ...inherited, ...exports.styleOf(view) }
  const scale = allowFontScaling ? Math.min(phone.screen.fontScale, maxFontSizeMultiplier || Infinity) : 1
  const { text: ownText, placeholder } = view.props
  const children = view.children.length || !/Input/.test(view.type) ? view.children : [ownText || placeholder || ' ']
  return children.flatMap((child) =>
    typeof child === 'string'
      ? [{ text: style.textTransform === 'uppercase' ? child.toUpperCase() : child, style, scale }]
      : spansOf(child, style),
  )
}

function buildParagraph(spans, { numberOfLines, fontScale = 1 }) {
  const [{ style: first } = { style: {} }] = spans
  const style = new canvasKit.ParagraphStyle({
    textStyle: { fontFamilies: ['System'] },
    applyRoundingHack: false,
    textAlign: canvasKit.TextAlign[ALIGNMENTS[first.textAlign] ?? 'Left'],
    ...(numberOfLines > 0 && { maxLines: numberOfLines, ellipsis: '…' }),
  })
  const builder = canvasKit.ParagraphBuilder.MakeFromFontProvider(style, fonts)
  for (const { text, style, scale } of spans) {
    const fontSize = Math.max((style.fontSize ?? DEFAULT_FONT_SIZE) * scale * fontScale, SMALLEST_FONT_SIZE)
    const color = require('react-native').processColor(style.color ?? 'black')
    builder.pushStyle(
      new canvasKit.TextStyle({
        color: canvasKit.Color4f(...[16, 8, 0, 24].map((bits) => ((color >>> bits) & 255) / 255)),
        fontFamilies: [style.fontFamily, 'System'].filter(Boolean),
        fontSize,
        letterSpacing: (style.letterSpacing ?? 0) * scale,
        ...(style.lineHeight && { heightMultiplier: (style.lineHeight * scale) / fontSize, halfLeading: true }),
        ...(style.textDecorationLine === 'underline' && { decoration: canvasKit.UnderlineDecoration }),
      }),
    )
    builder.addText(text)
    builder.pop()
  }
  const paragraph = builder.build()
  builder.delete()
  return paragraph
}

const paragraphs = new Map()
/** Returns the laid-out paragraph of a text view. Keeps it for the next call. */
exports.paragraphOf = (view, width, height = Infinity) => {
  const spans = spansOf(view)
  const isLine = /TextInput/.test(view.type) && !view.props.multiline
  const { numberOfLines = isLine ? 1 : 0, adjustsFontSizeToFit } = view.props
  const key = JSON.stringify([spans, numberOfLines, adjustsFontSizeToFit, width, height])
  let paragraph = paragraphs.get(key)
  if (paragraph) return paragraph
  const layOut = (fontScale, lines) => {
    const result = buildParagraph(spans, { numberOfLines: lines, fontScale })
    result.layout(Number.isFinite(width) ? width + 0.5 : 1e5)
    return result
  }
  const fits = (result) =>
    result.getHeight() <= height + 1 && (!numberOfLines || result.getNumberOfLines() <= numberOfLines)
  let fontScale = 1
  if (adjustsFontSizeToFit) {
    const size = Math.max(...spans.map(({ style }) => style.fontSize ?? DEFAULT_FONT_SIZE))
    while (size * fontScale > SMALLEST_FONT_SIZE && !fits(layOut(fontScale, 0))) fontScale -= 0.5 / size
  }
  paragraph = layOut(fontScale, numberOfLines)
  paragraph.fontScale = fontScale
  paragraphs.set(key, paragraph)
  return paragraph
}

/** The lines that `onTextLayout` reports. */
exports.linesOf = (view, paragraph) => {
  const spans = spansOf(view)
  const text = spans.map((span) => span.text).join('')
  const size = (spans[0]?.style.fontSize ?? DEFAULT_FONT_SIZE) * paragraph.fontScale
  return paragraph.getLineMetrics().map((line) => ({
    text: text.slice(line.startIndex, line.endIndex),
    x: line.left,
    y: line.baseline - line.ascent,
    width: line.width,
    height: line.height,
    ascender: size,
    descender: 0.25 * size,
    capHeight: 0.7 * size,
    xHeight: 0.5 * size,
  }))
}

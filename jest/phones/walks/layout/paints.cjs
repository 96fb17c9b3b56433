const { processColor } = require('react-native')
const { Color4f, Paint, PaintStyle } = engines.canvasKit

/** Native views receive colors that `processColor` has already turned into numbers. */
const toNumber = (color) => (typeof color === 'number' ? color : (processColor(color) ?? 0))

exports.isVisibleColor = (color) => color != null && toNumber(color) >>> 24 > 0

/** Returns a color of React Native for CanvasKit. */
exports.toColor = (color) => {
  const number = toNumber(color)
  return Color4f(...[16, 8, 0, 24].map((bits) => ((number >>> bits) & 255) / 255))
}

exports.createPaint = (color) => {
  const paint = new Paint()
  paint.setAntiAlias(true)
  paint.setColor(exports.toColor(color))
  return paint
}

exports.createStroke = (color, width) => {
  const paint = exports.createPaint(color)
  paint.setStyle(PaintStyle.Stroke)
  paint.setStrokeWidth(width)
  return paint
}

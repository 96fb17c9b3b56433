/** A colour that is not hexadecimal comes back as it is. */

export function applyAlphaToColor(color: string, alpha: number) {
  if (!color.startsWith('#')) return color
  return `rgba(${channels(color).join(', ')}, ${alpha})`
}

/** Towards white with an amount up to 1, towards black down to -1. */
export function adjustColorBrightness(color: string, amount: number) {
  if (!color.startsWith('#')) return color
  const adjusted = channels(color).map((channel) => {
    const value = amount >= 0 ? channel + (255 - channel) * amount : channel * (1 + amount)
    return Math.min(255, Math.max(0, Math.round(value)))
  })
  return `#${adjusted.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`
}

function channels(color: string) {
  const digits = color.slice(1)
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  return [0, 2, 4].map((at) => Number.parseInt(full.slice(at, at + 2), 16))
}

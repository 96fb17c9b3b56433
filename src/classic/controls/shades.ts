// Both functions return a color unchanged if it is not hexadecimal.

export function applyAlphaToColor(color: string, alpha: number) {
  if (!color.startsWith('#')) return color
  return `rgba(${parseChannels(color).join(', ')}, ${alpha})`
}

/** Makes a color lighter with an `amount` from 0 to 1 (white), and darker with one from 0 to -1 (black). */
export function adjustColorBrightness(color: string, amount: number) {
  if (!color.startsWith('#')) return color
  const adjusted = parseChannels(color).map((channel) => {
    const value = amount >= 0 ? channel + (255 - channel) * amount : channel * (1 + amount)
    return Math.min(255, Math.max(0, Math.round(value)))
  })
  return `#${adjusted.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`
}

function parseChannels(color: string) {
  const digits = color.slice(1)
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  return [0, 2, 4].map((at) => Number.parseInt(full.slice(at, at + 2), 16))
}

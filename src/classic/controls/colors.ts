/**
 * Palette of the classic screens; `as const` keeps the names and values literal, so that
 * `ClassicColor` accepts just these names.
 */
export const classicColors = {
  white: '#ffffff',
  'light-grey': '#F5F5F5',
  'light-grey-2': '#D9D9D9',
  'light-grey-3': '#E9E9E9',
  grey: '#a0a0a0',
  'dark-grey': '#878A8D',
  black: '#1B1B1B',
  primary: '#1F4DFF',
  pink: '#FF6F6F',
  yellow: '#FFD400',
  'light-red': '#ffdcdc',
  red: '#FF3B3B',
  green: '#04CC0E',
  orange: '#FF9601',
  cyan: '#1FA6FF',
} as const

export type ClassicColor = keyof typeof classicColors

/*
 * Draws a book with a letter on its cover as a single stroked path, in a color that defaults to
 * black.
 */
import type { ComponentProps } from 'react'
import Svg, { Path } from 'react-native-svg'

/**
 * This and the next two paths begin with an absolute move, so they can be joined without stray
 * lines.
 */
const BOOK =
  'M13.125 32.5A3.125 3.125 0 0 1 10 29.375V10.625A3.125 3.125 0 0 1 13.125 7.5H28.75A1.25 1.25 0 0 1 30 8.75V31.25A1.25 1.25 0 0 1 28.75 32.5Z'
const PAGES = 'M10 29.375A3.125 3.125 0 0 1 13.125 26.25H30'
const LETTER = 'M15 21.25L20 12.5L25 21.25M16.375 18.75H23.5'

export function VocabIcon({ color = '#000', ...props }: ComponentProps<typeof Svg> & { color?: string }) {
  return (
    <Svg {...props} viewBox="0 0 40 40" fill="none">
      <Path
        d={`${BOOK}${PAGES}${LETTER}`}
        stroke={color}
        strokeWidth={2.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

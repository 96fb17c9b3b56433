import { useWindowDimensions } from 'react-native'
import { grid } from '../tokens'
import { useTextScale } from '../type'
import { fittingVariant } from './fittingVariant'

/** Largest height of a title, as a fraction of the window's height. */
const TITLE_PART = 0.16

/**
 * Returns the text variant for the title of a sheet or screen. It is smaller if the title would take too much space.
 */
export function useTitleVariant(title: string) {
  const { width, height } = useWindowDimensions()
  const room = { width: width - 2 * grid.margin, height: TITLE_PART * height }
  return fittingVariant(title, room, ['headingXl', 'headingL', 'headingM'], useTextScale())
}

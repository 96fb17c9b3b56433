import { useWindowDimensions } from 'react-native'
import { fittingVariant } from './fittingVariant'
import { grid } from './tokens'
import { useTextScale } from './type'

/** A title takes at most this part of the window's height: what it is about needs the rest. */
const TITLE_PART = 0.16

/** For the title of a sheet or a screen: smaller where it would leave too little room. */
export function useTitleVariant(title: string) {
  const { width, height } = useWindowDimensions()
  const room = { width: width - 2 * grid.margin, height: TITLE_PART * height }
  return fittingVariant(title, room, ['headingXl', 'headingL'], useTextScale())
}

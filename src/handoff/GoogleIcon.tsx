/*
 * Draws the Google logo as four coloured ring segments, the blue one with the crossbar. The
 * coordinates belong to the 512-unit `viewBox`, so `size` scales the drawing without touching the
 * paths.
 */
import Svg, { Path } from 'react-native-svg'

export function GoogleIcon({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 512 512">
      <Path fill="#FBBB00" d="M30 376A256 256 0 0 1 30 136L122 185A152 152 0 0 0 122 327Z" />
      <Path fill="#518EF8" d="M507 208A256 256 0 0 1 417 455L352 374A152 152 0 0 0 398 309H261V208Z" />
      <Path fill="#28B446" d="M417 455A256 256 0 0 1 30 376L122 327A152 152 0 0 0 352 374Z" />
      <Path fill="#F14336" d="M30 136A256 256 0 0 1 417 57L352 138A152 152 0 0 0 122 185Z" />
    </Svg>
  )
}

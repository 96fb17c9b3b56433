import { SvgXml } from 'react-native-svg'

/** Draws SVG markup from a server. */
export function SvgMarkup({ markup, size }: { markup: string; size: number }) {
  return <SvgXml xml={markup} width={size} height={size} />
}

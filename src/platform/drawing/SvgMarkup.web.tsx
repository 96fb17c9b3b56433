import { Image } from 'react-native'

/** Draws SVG markup from a server. It is drawn as an image, because inline markup could run scripts. */
export function SvgMarkup({ markup, size }: { markup: string; size: number }) {
  const uri = `data:image/svg+xml,${encodeURIComponent(markup)}`
  return <Image source={{ uri }} style={{ width: size, height: size }} resizeMode="contain" />
}

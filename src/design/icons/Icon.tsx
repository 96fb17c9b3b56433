import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import Svg, { G, Path } from 'react-native-svg'
import { type Glyph, type GlyphPath, glyphs } from './glyphs'

export type IconName = keyof typeof glyphs

type IconProps = Omit<ComponentProps<typeof Svg>, 'color'> & {
  name: IconName
  size?: number
  color?: string
}

/** An icon in one colour. States such as "playing" or "saved" have icons of their own. */
export function Icon({ name, size = 24, color = '#000000', style, ...props }: IconProps) {
  const { paths, offset }: Glyph = glyphs[name]
  const drawn = paths.map((path) => <GlyphShape key={path.outline} path={path} color={color} />)
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" {...props} style={[styles.icon, style]}>
      {offset ? <G transform={`translate(${offset.join(' ')})`}>{drawn}</G> : drawn}
    </Svg>
  )
}

function GlyphShape({ path, color }: { path: GlyphPath; color: string }) {
  if (!path.stroked) return <Path d={path.outline} fill={color} fillRule={path.fillRule} />
  return <Path d={path.outline} stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
}

// Browsers would otherwise shrink the icon beside a long text.
const styles = StyleSheet.create({ icon: { flexShrink: 0 } })

import glyphs from '@assets/fonts/ionicons.json'
import font from '@assets/fonts/ionicons.ttf'
import createIconSet from '@expo/vector-icons/createIconSet'

export type IoniconName = keyof typeof glyphs

/** Contains only the icons that the app uses. Add more in `artwork/classicIcons.ts`. */
export const Ionicons = createIconSet(glyphs, 'ionicons', font)

// Icons are characters of a font. Without this, screen readers would read them aloud as part of a button's name.
Object.assign(Ionicons.defaultProps, { 'aria-hidden': true })

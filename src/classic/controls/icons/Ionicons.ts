import glyphs from '@assets/fonts/ionicons.json'
import font from '@assets/fonts/ionicons.ttf'
import createIconSet from '@expo/vector-icons/createIconSet'

export type IoniconName = keyof typeof glyphs

/** Only the icons in use: name a further one in `artwork/classicIcons.ts`. */
export const Ionicons = createIconSet(glyphs, 'ionicons', font)

// Icons are letters of a font: screen readers would read them aloud in the middle of a button's name.
Object.assign(Ionicons.defaultProps, { 'aria-hidden': true })

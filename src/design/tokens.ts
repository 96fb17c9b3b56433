/*
 * Defines the shared values of the design, from raw colours to ready-made styles. The palette
 * feeds `colors`, which in turn feeds the text and screen styles, while the tablet columns take
 * their widths from `./type`. All of this is computed once, from top to bottom, when the module
 * loads, so a constant must stand above those that read it.
 */
import { StyleSheet } from 'react-native'
import { TABLET_COMPACT_WIDTH, TABLET_MAX_CONTENT_WIDTH } from './type'

/** All colours of the design. Use `colors` instead if it has a suitable entry. */
export const primitive = {
  brand: { blue: '#006AFF', pink: '#F25682', yellow: '#F9DE48' },
  neutrals: {
    'white-100': '#FFFFFF',
    'grey-100': '#E8E8E8',
    'grey-200': '#B2B2B2',
    'grey-300': '#808080',
    'grey-400': '#666666',
    'grey-500': '#4D4D4D',
    'grey-600': '#333333',
    black: '#000000',
  },
  cream: { 100: '#FAF9F7', 200: '#F5F2EC', 300: '#EAE5DD', 400: '#CCC6BC', 500: '#B2AA9C' },
  blues: {
    100: '#EBF3FF',
    200: '#CCE1FF',
    300: '#66A6FF',
    400: '#1476FF',
    500: '#0D55DA',
    600: '#183CAA',
    700: '#102871',
    800: '#0C1E55',
  },
  pinks: { 100: '#FEF1F5', 500: '#C6194A' },
} as const

/**
 * `colors` reads the palette through these names, so a new value in `primitive` reaches each role
 * that refers to it.
 */
const { brand, neutrals, cream, blues, pinks } = primitive

/**
 * Colours by role. Some roles share a value, such as `inverse-tertiary` and `disabled`, which are
 * both `grey-200`: choose by role, so that one can change without the other. `sunken` is half
 * transparent, so its look depends on what lies behind it.
 */
export const colors = {
  content: {
    primary: neutrals.black,
    secondary: neutrals['grey-400'],
    accent: blues[500],
    inverse: neutrals['white-100'],
    'inverse-secondary': blues[200],
    'inverse-tertiary': neutrals['grey-200'],
    disabled: neutrals['grey-200'],
    pink: pinks[500],
  },
  background: {
    default: neutrals['white-100'],
    subtle: cream[100],
    accent: brand.blue,
    inverse: blues[800],
    history: blues[600],
  },
  surfaces: {
    default: neutrals['white-100'],
    sunken: 'rgba(255, 255, 255, 0.5)',
    subtle: cream[100],
    overlay: cream[200],
    accent: brand.blue,
    'accent-2': blues[500],
    inverse: blues[700],
    user: blues[100],
    error: pinks[100],
  },
} as const

/**
 * These colours are written out, so they don't follow `primitive`, even where they are equal, as
 * the `end` of `blue` is to `brand.blue`. `pathFill` has no `angle`, so code that accepts any
 * gradient can't rely on one.
 */
export const gradients = {
  blue: { start: '#3F95FF', end: '#006AFF', angle: 227 },
  pink: { start: '#FF96B4', end: '#F25682', angle: 206 },
  yellow: { start: '#FBDE76', end: '#F9D348', angle: 227 },
  pathFill: { start: '#55B2FF', end: '#014099' },
} as const

/**
 * `margin` is the space on one side: `useTitleVariant` subtracts it twice, which leaves 402 - 2 ×
 * 24 = 354 in a window 402 wide.
 */
export const grid = { columns: 2, margin: 24, gutter: 16 } as const

/**
 * Each key equals its value, so the name of an entry tells its size. Changing a value alone would
 * break that.
 */
export const spacing = {
  4: 4,
  8: 8,
  16: 16,
  24: 24,
  32: 32,
  40: 40,
  48: 48,
  64: 64,
  80: 80,
  120: 120,
} as const

/**
 * `full` rounds the ends of a shape completely only up to a height of 200, twice the radius.
 */
export const radius = { small: 24, medium: 32, large: 40, full: 100 } as const

export const elevation = StyleSheet.create({
  none: {},
  default: { boxShadow: '0px 8px 25px rgba(0, 0, 0, 0.1)' },
})

/**
 * These set only a colour or the alignment, so they can be combined with an entry of `typeScale`
 * without changing its size or line height.
 */
export const textStyles = StyleSheet.create({
  primary: { color: colors.content.primary },
  secondary: { color: colors.content.secondary },
  brand: { color: brand.blue },
  inverse: { color: colors.content.inverse },
  disabled: { color: colors.content.disabled },
  centered: { textAlign: 'center' },
})

export const screenStyles = StyleSheet.create({
  screen: { backgroundColor: colors.background.subtle },
  scrollContent: { paddingHorizontal: grid.margin, paddingTop: spacing[16] },
})

export const layoutStyles = StyleSheet.create({
  fullWidth: { width: '100%' },
  flex1: { flex: 1 },
})

/** Columns with a maximum width, for tablets. They have no effect on phones. */
export const tabletStyles = StyleSheet.create({
  contentColumn: { width: '100%', maxWidth: TABLET_MAX_CONTENT_WIDTH, alignSelf: 'center' },
  compactColumn: { width: '100%', maxWidth: TABLET_COMPACT_WIDTH, alignSelf: 'center' },
  compactColumnLeft: { width: '100%', maxWidth: TABLET_COMPACT_WIDTH, alignSelf: 'flex-start' },
  compactColumnRight: { width: '100%', maxWidth: TABLET_COMPACT_WIDTH, alignSelf: 'flex-end' },
})

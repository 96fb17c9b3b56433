import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import subsetFont from 'subset-font'

const LIBRARY = new URL('../node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons/', import.meta.url)

/**
 * Ionicons (MIT licence) that the classic screens use. On a slow connection, the whole font would load a second too
 * late.
 */
const ICON_NAMES = `
  add add-circle alert-circle analytics arrow-back arrow-forward book-outline bookmark bookmark-outline bulb-outline
  chatbubbles chatbubbles-outline checkmark checkmark-circle chevron-back chevron-down chevron-forward close color-wand
  document-text-outline ellipsis-horizontal ellipsis-vertical help help-circle image-outline information-circle
  language locate-outline log-out logo-discord mail medical mic notifications options person person-circle
  person-outline receipt-outline refresh repeat settings settings-outline share-outline sparkles star stop text
  time-outline trash-bin trash-outline trending-up trophy volume-high volume-high-outline volume-medium
  volume-medium-outline`.match(/\S+/g)!

/** Writes a font that contains only these icons, and a JSON file with the character code of each. */
export async function writeIconFont(folder: URL) {
  const codesByName: Record<string, number> = JSON.parse(
    readFileSync(new URL('glyphmaps/Ionicons.json', LIBRARY), 'utf8'),
  )
  const glyphs = Object.fromEntries(ICON_NAMES.map((name) => [name, codesByName[name]!]))
  const letters = String.fromCodePoint(...Object.values(glyphs))
  const font = await subsetFont(readFileSync(new URL('Fonts/Ionicons.ttf', LIBRARY)), letters)
  mkdirSync(folder, { recursive: true })
  writeFileSync(new URL('ionicons.ttf', folder), font)
  writeFileSync(new URL('ionicons.json', folder), `${JSON.stringify(glyphs, null, 2)}\n`)
}

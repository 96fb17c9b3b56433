const { globSync, readFileSync } = require('node:fs')
const { dirname, join } = require('node:path')
const startCanvasKit = require('canvaskit-wasm/bin/full/canvaskit.js')
const { loadYoga } = require('yoga-layout/load')

const LEXEND = dirname(require.resolve('@expo-google-fonts/lexend'))

/** Starts Yoga, React Native's layout engine, and CanvasKit, which measures and draws texts in the app's fonts. */
exports.startEngines = async () => {
  const canvasKit = await startCanvasKit({ locateFile: (name) => require.resolve(`canvaskit-wasm/bin/full/${name}`) })
  const fonts = canvasKit.TypefaceFontProvider.Make()
  const addFont = (path, family) => fonts.registerFont(new Uint8Array(readFileSync(path)), family)
  for (const path of globSync(join(LEXEND, '*/Lexend_*.ttf'))) {
    const [, weight] = path.match(/_\d00(\w+)\.ttf/)
    addFont(path, `Lexend-${weight}`)
    if (weight === 'Regular') addFont(path, 'System') // used for texts without a font
  }
  addFont('assets/fonts/ionicons.ttf', 'ionicons')
  // Jest's context has its own `Float32Array`, which CanvasKit does not accept for colors.
  return { canvasKit, fonts, yoga: await loadYoga(), Float32Array }
}

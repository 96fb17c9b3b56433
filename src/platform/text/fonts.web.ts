import thin from '@expo-google-fonts/lexend/100Thin/Lexend_100Thin.ttf'
import extraLight from '@expo-google-fonts/lexend/200ExtraLight/Lexend_200ExtraLight.ttf'
import light from '@expo-google-fonts/lexend/300Light/Lexend_300Light.ttf'
import regular from '@expo-google-fonts/lexend/400Regular/Lexend_400Regular.ttf'
import medium from '@expo-google-fonts/lexend/500Medium/Lexend_500Medium.ttf'
import semiBold from '@expo-google-fonts/lexend/600SemiBold/Lexend_600SemiBold.ttf'
import bold from '@expo-google-fonts/lexend/700Bold/Lexend_700Bold.ttf'
import extraBold from '@expo-google-fonts/lexend/800ExtraBold/Lexend_800ExtraBold.ttf'
import black from '@expo-google-fonts/lexend/900Black/Lexend_900Black.ttf'

// On web, a font is imported as its URL.
const FACES = {
  'Lexend-Thin': thin,
  'Lexend-ExtraLight': extraLight,
  'Lexend-Light': light,
  'Lexend-Regular': regular,
  'Lexend-Medium': medium,
  'Lexend-SemiBold': semiBold,
  'Lexend-Bold': bold,
  'Lexend-ExtraBold': extraBold,
  'Lexend-Black': black,
}

// Browsers load a font when a text first uses it. "block" hides the text until then, because another font would
// flash. `loadFaces` loads a font in advance.
const rules = Object.entries(FACES).map(
  ([name, file]) => `@font-face { font-family: "${name}"; src: url("${file}"); font-display: block }`,
)
const style = document.createElement('style')
style.textContent = rules.join('\n')
document.head.append(style)

export function loadFaces(...names: (keyof typeof FACES)[]) {
  for (const name of names) document.fonts?.load(`16px ${name}`)
}
loadFaces('Lexend-Regular')

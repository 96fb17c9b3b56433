const { getDefaultConfig } = require('expo/metro-config')
const { oneForAll, touched, unused, unusedInToolkitIndex } = require('./bundler/unused.cjs')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('riv', 'wasm')

config.resolver.resolveRequest = (context, name, platform) => {
  const resolve = (from = context) => context.resolveRequest(from, name, platform)
  if (platform !== 'web') return resolve()

  const importer = context.originModulePath
  if (importer.endsWith('/react-native-web/dist/index.js')) {
    if (name === './exports/Animated') return sourceFile('animated.cjs')
    if (unusedInToolkitIndex.includes(name.replace('./exports/', ''))) return { type: 'empty' }
  }
  // Native screens: in the browser the router only sets their flags.
  if (importer.endsWith('/screensFeatureFlags.js') && name === 'react-native-screens') return sourceFile('standIns.cjs')
  if (oneForAll.includes(name)) return resolve({ ...context, originModulePath: __filename })

  const resolved = resolve()
  const isPart = (part) => resolved.filePath?.includes(part)
  if (touched.some(isPart)) return sourceFile('standIns.cjs')
  if (unused.some(isPart)) return { type: 'empty' }
  // The toolkit is there in two forms. Everybody gets the same.
  if (isPart('/react-native-web/dist/cjs/')) return { ...resolved, filePath: resolved.filePath.replace('/cjs/', '/') }
  return resolved
}

function sourceFile(name) {
  return { type: 'sourceFile', filePath: `${__dirname}/bundler/${name}` }
}

module.exports = config

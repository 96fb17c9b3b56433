const { getDefaultConfig } = require('expo/metro-config')
const { replaced, singleVersionPackages, unused, unusedReactNativeExports } = require('./bundler/unused.cjs')

const config = getDefaultConfig(__dirname)
config.resolver.assetExts.push('riv', 'wasm')
config.transformer.minifierPath = require.resolve('./bundler/minify.cjs')
// Replacing a file of `core/` in the running app would empty its stores. Reload the whole app instead.
config.resolver.unstable_forceFullRefreshPatterns = [/src\/core\//]

config.resolver.resolveRequest = (context, name, platform) => {
  const resolve = (from = context) => context.resolveRequest(from, name, platform)
  if (platform !== 'web') return resolve()

  const importer = context.originModulePath
  if (importer.endsWith('/react-native-web/dist/index.js')) {
    if (name === './exports/Animated') return bundlerFile('animated.cjs')
    if (unusedReactNativeExports.includes(name.replace('./exports/', ''))) return { type: 'empty' }
  }
  // In the browser, the router only sets feature flags of `react-native-screens`.
  if (importer.endsWith('/screensFeatureFlags.js') && name === 'react-native-screens')
    return bundlerFile('standIns.cjs')
  // The gesture library refers to lists, inputs and `Animated`, but the gestures that the app uses do not need them.
  if (importer.includes('/react-native-gesture-handler/')) {
    if (/\/(FlatList|TextInput)$/.test(name)) return bundlerFile('standIns.cjs')
    if (name.endsWith('/Animated')) return bundlerFile('animated.cjs')
  }
  if (name === 'react-native-svg') return bundlerFile('svg.cjs')
  if (singleVersionPackages.includes(name)) return resolve({ ...context, originModulePath: __filename })

  const resolved = resolve()
  const leftOut = resolved.filePath && leftOutFiles.find(({ pattern }) => pattern.test(resolved.filePath))
  if (leftOut) {
    leftOut.found = true
    return leftOut.replacement
  }
  // React Native Web contains every file twice, as ES module and as CommonJS. Use only the ES modules.
  if (resolved.filePath?.includes('/react-native-web/dist/cjs/'))
    return { ...resolved, filePath: resolved.filePath.replace('/cjs/', '/') }
  return resolved
}

const leftOutFiles = [
  ...replaced.map((part) => ({ pattern: new RegExp(part), replacement: bundlerFile('standIns.cjs') })),
  ...unused.map((part) => ({ pattern: new RegExp(part), replacement: { type: 'empty' } })),
]

process.on('exit', () => {
  const missed = leftOutFiles.filter(({ found }) => !found)
  // If no pattern matched, this was not an export for the browser.
  if (!process.argv.includes('export') || missed.length === leftOutFiles.length || missed.length === 0) return
  console.error(
    `No file matches these patterns in bundler/unused.cjs: ${missed.map(({ pattern }) => pattern).join(', ')}`,
  )
  process.exitCode = 1
})

function bundlerFile(name) {
  return { type: 'sourceFile', filePath: require.resolve(`./bundler/${name}`) }
}

module.exports = config

// In browsers, worklets are ordinary functions. Leave out the copies of their code that phones need for the UI
// thread.
const lean = { omitNativeOnlyData: true, substituteWebPlatformChecks: true }
const leanWorklets = () => ({ plugins: [['react-native-worklets/plugin', lean]] })

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web')
  return {
    presets: isWeb
      ? [leanWorklets, ['expo/internal/babel-preset', { worklets: false, reanimated: false }]]
      : ['expo/internal/babel-preset'],
    env: { test: { plugins: ['./jest/dynamicImport.cjs'] } },
  }
}

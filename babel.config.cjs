// The browser needs no copies of the functions that phones run on their UI thread.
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

const { resolve } = require('node:path')
const { preset, setupFiles, silent, ...screenTests } = require('../config.cjs')

/**
 * Configures tests of the whole app on one platform. The React Compiler is on, because the app's effects rely on it.
 */
function projectFor(platform) {
  const { passWithNoTests, watchPlugins, transform, ...presetSettings } = require(`jest-expo/${platform}/jest-preset`)
  const [[sourceFiles, [babel, options]]] = Object.entries(transform).filter(([, rule]) => Array.isArray(rule))
  const caller = { ...options.caller, supportsReactCompiler: true }
  return {
    ...presetSettings,
    ...screenTests,
    displayName: platform,
    rootDir: resolve(__dirname, '../../..'),
    testMatch: ['<rootDir>/jest/phones/walks/*.test.ts'],
    setupFiles: [
      ...presetSettings.setupFiles,
      '<rootDir>/jest/phones/libraries.cjs',
      '<rootDir>/jest/phones/walks/native.cjs',
    ],
    testEnvironment: '<rootDir>/jest/phones/walks/environment.cjs',
    resolver: 'react-native-reanimated/jest/resolver',
    transform: {
      ...screenTests.transform,
      [sourceFiles]: [babel, { ...options, caller }],
      '\\.(riv|wasm)$': '<rootDir>/jest/phones/walks/assetPath.cjs',
    },
  }
}

// This limit only stops tests that hang. `waitUntil` in `phone.ts` fails earlier, with a helpful message.
module.exports = { testTimeout: 900_000, silent, projects: [projectFor('android'), projectFor('ios')] }

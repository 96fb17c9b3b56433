const { resolve } = require('node:path')
const { preset, ...screens } = require('../config.cjs')

/** The whole app as each kind of phone runs it: with the React Compiler, which its effects rely on. */
function phone(platform) {
  const { passWithNoTests, watchPlugins, transform, ...settings } = require(`jest-expo/${platform}/jest-preset`)
  const [[files, [compile, options]]] = Object.entries(transform).filter(([, by]) => Array.isArray(by))
  const caller = { ...options.caller, supportsReactCompiler: true }
  return {
    ...settings,
    ...screens,
    displayName: platform,
    rootDir: resolve(__dirname, '../../..'),
    testMatch: ['<rootDir>/jest/phones/walks/*.test.ts'],
    setupFiles: [...settings.setupFiles, '<rootDir>/jest/phones/walks/native.cjs'],
    testEnvironment: '<rootDir>/jest/phones/walks/environment.cjs',
    resolver: 'react-native-reanimated/jest/resolver',
    transform: {
      ...screens.transform,
      [files]: [compile, { ...options, caller }],
      '\\.(riv|wasm)$': '<rootDir>/jest/phones/walks/assetPath.cjs',
    },
  }
}
module.exports = { testTimeout: 120_000, projects: [phone('android'), phone('ios')] }

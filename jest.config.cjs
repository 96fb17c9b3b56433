const web = require('jest-expo/web/jest-preset')

// A place where the clocks change: days of 23 and 25 hours are where date rules break.
process.env.TZ = 'Europe/Berlin'

module.exports = {
  preset: 'jest-expo/web',
  // For busy machines; nothing waits longer than it has to.
  testTimeout: 30_000,
  globalSetup: '<rootDir>/jest/sandbox.cjs',
  testEnvironment: '<rootDir>/jest/environment.cjs',
  setupFiles: [...(web.setupFiles ?? []), '<rootDir>/jest/setup.cjs'],
  // `scripts/test.ts` is named like a test.
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/jest/phones/', '<rootDir>/scripts/', '<rootDir>/journeys/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/.sandbox/', '<rootDir>/.expo/'],
  // Animation files and binaries are assets like pictures and fonts.
  transform: { ...web.transform, '\\.(riv|wasm)$': require.resolve('jest-expo/src/preset/assetFileTransformer.js') },
  transformIgnorePatterns: web.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!@shopify/react-native-skia|@gorhom|'),
  ),
}

const web = require('jest-expo/web/jest-preset')

// A time zone with daylight saving time: days of 23 and 25 hours reveal errors in date calculations.
process.env.TZ = 'Europe/Berlin'

module.exports = {
  preset: 'jest-expo/web',
  // Long enough for a busy machine.
  testTimeout: 60_000,
  globalSetup: '<rootDir>/jest/sandbox.cjs',
  testEnvironment: '<rootDir>/jest/environment.cjs',
  setupFiles: [...(web.setupFiles ?? []), '<rootDir>/jest/setup.cjs'],
  // Jest would take `scripts/test.ts` for a test because of its name.
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/jest/phones/', '<rootDir>/scripts/', '<rootDir>/journeys/'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/.sandbox/', '<rootDir>/.expo/'],
  // Treat animation files and WebAssembly as assets, like images and fonts.
  transform: { ...web.transform, '\\.(riv|wasm)$': require.resolve('jest-expo/src/preset/assetFileTransformer.js') },
  transformIgnorePatterns: web.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!@shopify/react-native-skia|@gorhom|'),
  ),
}

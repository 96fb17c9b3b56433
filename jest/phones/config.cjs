const phone = require('jest-expo/android/jest-preset')

/** Renders screens with the source files that Android uses. `setup.cjs` replaces native modules. */
module.exports = {
  preset: 'jest-expo/android',
  rootDir: '../..',
  globalSetup: '<rootDir>/jest/sandbox.cjs',
  testMatch: ['<rootDir>/jest/phones/*.test.tsx'],
  testTimeout: 60_000,
  // Hides the app's log. To see it, add `--silent=false`.
  silent: true,
  testEnvironment: '<rootDir>/jest/phones/environment.cjs',
  setupFiles: ['<rootDir>/jest/phones/libraries.cjs', '<rootDir>/jest/phones/setup.cjs'],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/.sandbox/', '<rootDir>/.expo/'],
  transform: { ...phone.transform, '\\.(riv|wasm)$': require.resolve('jest-expo/src/preset/assetFileTransformer.js') },
  transformIgnorePatterns: phone.transformIgnorePatterns.map((pattern) =>
    pattern.replace('(?!', '(?!@shopify|@gorhom|@livekit|livekit-client|@rive-app|test-renderer|posthog|@formatjs|'),
  ),
}

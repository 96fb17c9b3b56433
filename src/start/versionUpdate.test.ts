/*
 * Checks the version comparison and the update reasons with tables, and that no request goes out
 * on iOS.
 */
import { Platform } from 'react-native'
import { checkForUpdates, compareVersions, findUpdateReason } from './versionUpdate'

// Parts are compared as numbers, so 10 is newer than 9. A part that is no number, such as 'x',
// counts as 0.
it.each([
  ['1.10.0', '1.9.0', 1],
  ['2.3', '2.3.0', 0],
  ['2.3.0', '2.3.1', -1],
  ['2.x.1', '2.0.1', 0],
])('compares %s with %s', (a, b, order) => expect(compareVersions(a, b)).toBe(order))

// In the last row both rules match: 1.9.0 is below 2.0.0 and also forced. 'unsupported' wins
// because it is checked first.
it.each([
  ['2.3.0', [], 'newer'],
  ['2.4.0', [], null],
  ['2.4.0', ['2.4.0'], 'forced'],
  ['1.9.0', ['1.9.0'], 'unsupported'],
])('version %s, with forced updates for %j: %s', (running, forced_update_versions, reason) =>
  expect(
    findUpdateReason(running, { latest_version: '2.4.0', min_supported_version: '2.0.0', forced_update_versions }),
  ).toBe(reason),
)

it('does not check for new versions on iPhones, which have no Google Play', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios')
  const fetch = jest.spyOn(globalThis, 'fetch')
  await checkForUpdates()
  expect(fetch).not.toHaveBeenCalled()
})

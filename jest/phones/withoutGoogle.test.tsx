/*
 * Checks what the app does when a Google service or mail app is missing: sign-in still asks for
 * Play services before failing, and a mail link falls back to an alert.
 */
import { Alert, Linking } from 'react-native'
import { chooseGoogleAccount } from '@/platform/services/googleSignIn'
import { openLink } from '@/settings/outsideLinks'

// These tests simulate an Android phone with outdated Play services and without a mail app.

const mockOfferUpdate = jest.fn()
// Jest hoists this call above the imports, and its factory may use an outer variable only if the
// name starts with `mock`.
jest.mock('@react-native-google-signin/google-signin', () => ({
  statusCodes: {},
  isErrorWithCode: () => false,
  GoogleSignin: {
    configure() {},
    signOut: () => Promise.reject(new Error('SERVICE_VERSION_UPDATE_REQUIRED')),
    hasPlayServices() {
      mockOfferUpdate()
      return Promise.reject(new Error('Play services not available'))
    },
  },
}))

it('offers to update Play services when the learner signs in', async () => {
  await expect(chooseGoogleAccount({ webClientId: 'id', address: '' })).rejects.toThrow()
  expect(mockOfferUpdate).toHaveBeenCalled()
})

it('shows the support address when no app can write to it', async () => {
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No Activity found to handle Intent'))
  const alert = jest.spyOn(Alert, 'alert')
  await openLink('mailto:support@example.com')
  // `lastCall` is an array of arguments, so the address must be a whole argument, not part of a
  // longer text.
  expect(alert.mock.lastCall).toContain('support@example.com')
})

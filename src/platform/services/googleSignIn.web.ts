/*
 * Settles one promise from a browser dialog: a tap on a person resolves it with the account from
 * `signInAs`, while Cancel or a dismissal resolves it with null.
 */
import { openDialog } from '../dialogs/browserDialog'
import type { GoogleAccount, GoogleSignInSettings } from './googleSignIn'
import { fetchTestAccounts, signInAs } from './sandboxPeople'

/** Shows a dialog like Google's, with the test accounts of the sandbox. */
export async function chooseGoogleAccount({ address }: GoogleSignInSettings): Promise<GoogleAccount | null> {
  // If this request fails, the call rejects before a dialog opens.
  const people = await fetchTestAccounts(address)
  return new Promise((resolve, reject) => {
    openDialog({
      kind: 'alert',
      title: 'Choose an account',
      message: 'to continue to Brimo',
      cancelable: true,
      onCancel: () => resolve(null),
      buttons: [
        ...people.map((person) => ({
          text: `${person.name}\n${person.email}`,
          style: 'account',
          // A failed sign-in must reject here, or the caller would wait forever.
          onPress: () => void signInAs(address, person).then(resolve, reject),
        })),
        { text: 'Cancel', style: 'cancel', onPress: () => resolve(null) },
      ],
    })
  })
}

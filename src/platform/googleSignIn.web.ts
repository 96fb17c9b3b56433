/*
 * Loads a list of people from the given address, offers them in a dialog, and posts the chosen one
 * back to the same address in exchange for an ID token.
 */
import { openDialog } from './browserDialog'
import type { GoogleAccount, GoogleSignInSettings } from './googleSignIn'

/** Google's window, answered by the sandbox: it knows some people, and gives out their tokens. */
export async function chooseGoogleAccount({ address }: GoogleSignInSettings): Promise<GoogleAccount | null> {
  const people: { name: string; email: string }[] = await (await fetch(address)).json()
  return new Promise((resolve, reject) => {
    const choose = async (person: object, name: string) => {
      const answer = await fetch(address, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(person),
      })
      const { idToken } = await answer.json()
      // Keeps only what precedes the first space: "Ada Lovelace" becomes "Ada".
      resolve({ idToken, givenName: name.split(' ')[0] ?? null })
    }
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
          // `choose` runs long after the promise was created, so its failure must be handed to
          // `reject`. Otherwise the caller would wait forever.
          onPress: () => void choose(person, person.name).catch(reject),
        })),
        { text: 'Cancel', style: 'cancel', onPress: () => resolve(null) },
      ],
    })
  })
}

type TestAccount = { name: string; email: string }

/** The sandbox replaces Google in browsers, and in builds without a client id. Returns its test accounts. */
export async function fetchTestAccounts(address: string): Promise<TestAccount[]> {
  return (await fetch(address)).json()
}

export async function signInAs(address: string, person: TestAccount) {
  const headers = { 'Content-Type': 'application/json' }
  const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify(person) })
  const { idToken } = await answer.json()
  return { idToken, givenName: person.name.split(' ')[0] ?? null, fullName: person.name }
}

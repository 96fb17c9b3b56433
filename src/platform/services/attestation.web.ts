/** Only phones can prove that they run the real app. */
export const hasAttestation = false

export async function startAttestation() {}

export async function getAttestationToken(): Promise<string> {
  throw new Error('A browser has no proof of the app')
}

import { captureWarning } from '@/core/report'
import { withTimeout } from '@/core/waiting'
import { getAttestationToken, hasAttestation, startAttestation } from '@/platform/services/attestation'

const START_WAIT_MS = 1000

let start: Promise<void> | undefined

/** Starts App Check, which proves to our servers that this is the real app. Only the first call has an effect. */
export function initializeAppCheck() {
  start ??= startAttestation()
  return start
}

export type AppCheckTokenResult = {
  token?: string
  status: 'token_ok' | 'not_initialized' | 'token_fetch_failed'
  errorCode?: string
  errorMessage?: string
}

/** Never throws, because a connection may work without a token. `status` says why there is none. */
export async function getAppCheckTokenWithStatus(): Promise<AppCheckTokenResult> {
  if (!hasAttestation || !start) return { status: 'not_initialized' }
  try {
    await withTimeout(start, START_WAIT_MS, 'init_timeout')
  } catch (error) {
    return { status: 'not_initialized', errorCode: detailsOf(error).message || 'init_failed' }
  }
  try {
    return { status: 'token_ok', token: await getAttestationToken() }
  } catch (error) {
    const { code, message } = detailsOf(error)
    captureWarning('[appCheck] Failed to get App Check token', error, { code })
    return { status: 'token_fetch_failed', errorCode: code, errorMessage: message }
  }
}

const detailsOf = (error: unknown) => error as { code?: string; message?: string }

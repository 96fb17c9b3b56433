import type { MicrophonePermission } from './microphonePermission'

/** Some browsers allow the microphone for this visit only, and still call it undecided. */
let allowedOnce = false

/** Reads the decision without asking for one. */
export async function getMicrophonePermissionStatus(): Promise<MicrophonePermission> {
  const state = await queryPermission().then(
    (permission) => permission.state,
    () => 'prompt' as const, // an older browser that cannot tell
  )
  return answerOf(state === 'prompt' && allowedOnce ? 'granted' : state)
}

const queryPermission = () => navigator.permissions.query({ name: 'microphone' })

/** Asks the learner, unless they have decided already. */
export async function requestMicrophonePermission(): Promise<MicrophonePermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
    for (const track of stream.getTracks()) track.stop()
    allowedOnce = true
    return answerOf('granted')
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotAllowedError') {
      return getMicrophonePermissionStatus()
    }
    throw error
  }
}

/** A browser has no settings page to open: asking again makes it point at its own switch. */
export async function openMicrophoneSettings() {
  await requestMicrophonePermission()
}

/** The learner may change the decision beside the address while the page stays in front. */
export function watchMicrophonePermission(onChange: () => void) {
  const stop = new AbortController()
  queryPermission()
    .then((permission) => permission.addEventListener('change', onChange, { signal: stop.signal }))
    .catch(() => {}) // the learner's return to the page is noticed instead
  return () => stop.abort()
}

function answerOf(state: PermissionState): MicrophonePermission {
  return {
    status: state === 'prompt' ? 'undetermined' : state,
    granted: state === 'granted',
    canAskAgain: state !== 'denied',
  }
}

import { openDialog } from '../dialogs/browserDialog'
import type { MicrophonePermission } from './microphonePermission'
import { speakInsteadOfMicrophone } from './practiceVoice'

/**
 * True if the learner has allowed the microphone. Some browsers allow it for this visit only, and still report
 * "prompt".
 */
let hasBeenAllowed = false
let hasNoUsableMicrophone = false
let hasPracticeVoice = false
const changes = new EventTarget()
const notifyChange = () => changes.dispatchEvent(new Event('change'))

/** Returns the learner's decision without asking for one. */
export async function getMicrophonePermissionStatus(): Promise<MicrophonePermission> {
  if (hasPracticeVoice) return toPermission('granted')
  if (hasNoUsableMicrophone) return toPermission('denied')
  const state = await queryPermission().then(
    (permission) => permission.state,
    () => 'prompt' as const, // older browsers can't report it
  )
  return toPermission(state === 'prompt' && hasBeenAllowed ? 'granted' : state)
}

const queryPermission = async () => navigator.permissions.query({ name: 'microphone' })

/** Asks the learner, unless there is a decision already. */
export async function requestMicrophonePermission(): Promise<MicrophonePermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
    for (const track of stream.getTracks()) track.stop()
    hasBeenAllowed = true
    hasNoUsableMicrophone = false
    notifyChange() // some browsers don't send this event
  } catch (error) {
    hasNoUsableMicrophone = !(error instanceof DOMException && error.name === 'NotAllowedError')
  }
  return getMicrophonePermissionStatus()
}

/**
 * Explains where to allow the microphone, because a browser has no settings page that the app could open. Also offers
 * a simulated voice instead.
 */
export async function openMicrophoneSettings() {
  const { granted } = await requestMicrophonePermission()
  if (granted) return
  const wayOut = hasNoUsableMicrophone ? 'Connect one and try again.' : 'Allow it beside the address of this page.'
  openDialog({
    kind: 'alert',
    title: hasNoUsableMicrophone ? 'No microphone found' : 'The browser blocks the microphone',
    message: `${wayOut} Or let a practice voice speak for you: Brimo answers it just the same.`,
    cancelable: true,
    buttons: [
      { text: 'Try again', onPress: openMicrophoneSettings },
      {
        text: 'Speak for me',
        onPress: () => {
          speakInsteadOfMicrophone()
          hasPracticeVoice = true
          notifyChange()
        },
      },
    ],
  })
}

let isWatched = false

/** Calls `onChange` when the learner changes the decision, which browsers allow while the page is open. */
export function watchMicrophonePermission(onChange: () => void) {
  if (!isWatched) {
    isWatched = true
    queryPermission()
      .then((permission) => permission.addEventListener('change', notifyChange))
      .catch(() => {}) // callers also check the decision when the learner returns to the page
  }
  changes.addEventListener('change', onChange)
  return () => changes.removeEventListener('change', onChange)
}

function toPermission(state: PermissionState): MicrophonePermission {
  return {
    status: state === 'prompt' ? 'undetermined' : state,
    granted: state === 'granted',
    canAskAgain: state !== 'denied',
  }
}

import { openDialog } from './browserDialog'
import type { MicrophonePermission } from './microphonePermission'
import { speakInsteadOfMicrophone } from './practiceVoice'

/** Some browsers allow the microphone for this visit only, and still call it undecided. */
let allowedOnce = false
/** There is none that could be allowed. */
let isMissing = false
let hasPracticeVoice = false
const changes = new EventTarget()
const tellOfChange = () => changes.dispatchEvent(new Event('change'))

/** Reads the decision without asking for one. */
export async function getMicrophonePermissionStatus(): Promise<MicrophonePermission> {
  if (hasPracticeVoice) return answerOf('granted')
  if (isMissing) return answerOf('denied')
  const state = await queryPermission().then(
    (permission) => permission.state,
    () => 'prompt' as const, // an older browser that cannot tell
  )
  return answerOf(state === 'prompt' && allowedOnce ? 'granted' : state)
}

const queryPermission = async () => navigator.permissions.query({ name: 'microphone' })

/** Asks the learner, unless they have decided already. */
export async function requestMicrophonePermission(): Promise<MicrophonePermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
    for (const track of stream.getTracks()) track.stop()
    allowedOnce = true
    isMissing = false
    tellOfChange() // not every browser does
  } catch (error) {
    isMissing = !(error instanceof DOMException && error.name === 'NotAllowedError')
  }
  return getMicrophonePermissionStatus()
}

/** A browser has no settings page to open: this says where its own switch is, and how to go on without it. */
export async function openMicrophoneSettings() {
  const { granted } = await requestMicrophonePermission()
  if (granted) return
  const wayOut = isMissing ? 'Connect one and try again.' : 'Allow it beside the address of this page.'
  openDialog({
    kind: 'alert',
    title: isMissing ? 'No microphone found' : 'The browser blocks the microphone',
    message: `${wayOut} Or let a practice voice speak for you: Brimo answers it just the same.`,
    cancelable: true,
    buttons: [
      { text: 'Try again', onPress: openMicrophoneSettings },
      {
        text: 'Speak for me',
        onPress: () => {
          speakInsteadOfMicrophone()
          hasPracticeVoice = true
          tellOfChange()
        },
      },
    ],
  })
}

let isWatched = false

/** The learner may change the decision beside the address while the page stays in front. */
export function watchMicrophonePermission(onChange: () => void) {
  if (!isWatched) {
    isWatched = true
    queryPermission()
      .then((permission) => permission.addEventListener('change', tellOfChange))
      .catch(() => {}) // the learner's return to the page is noticed instead
  }
  changes.addEventListener('change', onChange)
  return () => changes.removeEventListener('change', onChange)
}

function answerOf(state: PermissionState): MicrophonePermission {
  return {
    status: state === 'prompt' ? 'undetermined' : state,
    granted: state === 'granted',
    canAskAgain: state !== 'denied',
  }
}

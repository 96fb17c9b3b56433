import { openDialog } from '../dialogs/browserDialog'

/** False in browsers without WebRTC, or in which the learner has switched it off. */
export const isVoiceSupported = 'RTCPeerConnection' in globalThis

export function requireVoiceSupport() {
  if (isVoiceSupported) return true
  openDialog({
    kind: 'alert',
    title: "This browser can't talk",
    message: 'It lacks WebRTC, or blocks it. To talk with Brimo, use another browser. Everything else works here too.',
    cancelable: true,
    buttons: [{ text: 'OK' }],
  })
  return false
}

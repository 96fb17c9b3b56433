/**
 * An error whose fixed name and message report a missing microphone permission.
 */
export class MicrophonePermissionDeniedError extends Error {
  override name = 'MicrophonePermissionDeniedError'

  constructor() {
    super('Microphone permission was not granted.')
  }
}

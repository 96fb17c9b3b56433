import type { LocalAudioTrack } from 'livekit-client'
import { captureWarning } from '@/core/report'
import { watchAudio } from '@/platform/trackProcessors'

/** What the learner said since the microphone was last enabled. */
export class LearnerRecording {
  private chunks: string[] = []
  private capturing = false
  private stopWatching: (() => void) | undefined

  /** A room without a recording still works: the failure is only reported. */
  async follow(track: LocalAudioTrack) {
    try {
      this.stopWatching = await watchAudio(track, (chunk) => {
        if (this.capturing) this.chunks.push(chunk)
      })
    } catch (error) {
      captureWarning('[useLiveKit] audio sink registration failed', error)
    }
  }

  setCapturing(capturing: boolean) {
    if (capturing) this.clear()
    this.capturing = capturing
  }

  clear = () => {
    this.chunks = []
  }

  getBase64 = () => this.chunks.join('')

  end() {
    this.stopWatching?.()
    this.stopWatching = undefined
    this.setCapturing(false)
    this.clear()
  }
}

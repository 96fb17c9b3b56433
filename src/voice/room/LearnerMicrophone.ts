import type { LocalAudioTrack, Room } from 'livekit-client'
import { captureError, captureWarning } from '@/core/report'
import { wait } from '@/core/waiting'
import { getMicrophonePermissionStatus } from '@/platform/sound/microphonePermission'
import { watchAudio } from '@/platform/sound/trackProcessors'

/**
 * Longest time to wait for the microphone to be muted or unmuted. LiveKit may have to reopen the device for that,
 * which must not delay the end of the learner's turn.
 */
const LONGEST_SWITCH_MS = 500

/** Older sound is dropped, because the recording is kept in memory. */
const LONGEST_RECORDING_MS = 60_000

/** The learner's microphone in a room. It is published once, then muted and unmuted. */
export class LearnerMicrophone {
  private track: LocalAudioTrack | undefined
  private isEnabled = false
  private recorded: { chunk: string; recordedAt: number }[] = []
  private stopRecorder = () => {}

  /** If true, `getRecording` returns what the learner has said since the microphone was last unmuted. */
  isRecorded = false

  /**
   * Publishes the microphone when `signalConnected` resolves. `roomLost` must reject when the room is lost, because
   * `publishTrack` would then never finish.
   */
  async publish(
    room: Room,
    track: LocalAudioTrack,
    { signalConnected, roomLost }: { signalConnected: Promise<void>; roomLost: Promise<never> },
  ) {
    track.stopOnMute = false // reopening the device would cut off the learner's first words
    try {
      await track.mute()
      await Promise.race([signalConnected.then(() => room.localParticipant.publishTrack(track)), roomLost])
    } catch (error) {
      track.stop()
      throw error
    }
    this.track = track
    if (this.isRecorded) {
      void this.startRecorder(track)
      track.on('restarted', () => void this.startRecorder(track))
    }
    await this.applyEnabled()
  }

  /** Before the microphone is published, this only stores the value. `publish` then applies it. */
  setEnabled = async (enabled: boolean) => {
    this.isEnabled = enabled
    await this.applyEnabled()
  }

  /** Call this when the microphone permission has changed. Opens the device again if the learner has allowed it. */
  reopen = async () => {
    const { status } = await getMicrophonePermissionStatus()
    if (status === 'granted') await this.applyEnabled()
  }

  private async applyEnabled() {
    if (!this.track) return
    if (this.isEnabled) this.clearRecording()
    const switched = (this.isEnabled ? this.track.unmute() : this.track.mute()).catch((error) =>
      captureError('[useLiveKit] Failed to toggle mic', error),
    )
    await Promise.race([switched, wait(LONGEST_SWITCH_MS)])
  }

  /** Only reports errors, because a talk works without the recording. */
  private async startRecorder(track: LocalAudioTrack) {
    try {
      const stop = await watchAudio(track, (chunk) => {
        if (this.isEnabled) this.record(chunk)
      })
      if (this.track !== track) return stop()
      this.stopRecorder()
      this.stopRecorder = stop
    } catch (error) {
      captureWarning('[useLiveKit] audio sink registration failed', error)
    }
  }

  private record(chunk: string) {
    const recordedAt = Date.now()
    this.recorded.push({ chunk, recordedAt })
    const [oldest] = this.recorded
    if (oldest && oldest.recordedAt <= recordedAt - LONGEST_RECORDING_MS) this.recorded.shift()
  }

  getRecording = () => this.recorded.map(({ chunk }) => chunk).join('')

  clearRecording = () => {
    this.recorded = []
  }

  end() {
    this.stopRecorder()
    this.stopRecorder = () => {}
    this.track = undefined
    this.isEnabled = false
    this.clearRecording()
  }
}

import type { LocalAudioTrack, Room } from 'livekit-client'
import { captureError, captureWarning } from '@/core/report'
import { wait } from '@/core/waiting'
import { getMicrophonePermissionStatus } from '@/platform/microphonePermission'
import { watchAudio } from '@/platform/trackProcessors'

/** One that must first be opened anew takes its time, and must not hold back what has been said. */
const LONGEST_SWITCH_MS = 500

/** The learner's microphone in a room: published once, then opened and closed, and recorded while open. */
export class LearnerMicrophone {
  private track: LocalAudioTrack | undefined
  private isWanted = false
  private recorded: string[] = []
  private stopRecorder = () => {}

  /** Once the room has `answered`. `lost` fails with the room, for which publishing would wait for ever. */
  async publish(
    room: Room,
    track: LocalAudioTrack,
    { answered, lost }: { answered: Promise<void>; lost: Promise<never> },
  ) {
    track.stopOnMute = false // opening the device anew would swallow the learner's first words
    try {
      await track.mute()
      await Promise.race([answered.then(() => room.localParticipant.publishTrack(track)), lost])
    } catch (error) {
      track.stop()
      throw error
    }
    this.track = track
    void this.startRecorder(track)
    track.on('restarted', () => void this.startRecorder(track))
    await this.apply()
  }

  /** Before the microphone is published this is only a wish. */
  setEnabled = async (enabled: boolean) => {
    this.isWanted = enabled
    await this.apply()
  }

  /** The learner has forbidden it in the middle of a talk, or allowed it again. */
  reopen = async () => {
    const { status } = await getMicrophonePermissionStatus()
    if (status === 'granted') await this.apply()
  }

  private async apply() {
    if (!this.track) return
    if (this.isWanted) this.clearRecording()
    const switched = (this.isWanted ? this.track.unmute() : this.track.mute()).catch((error) =>
      captureError('[useLiveKit] Failed to toggle mic', error),
    )
    await Promise.race([switched, wait(LONGEST_SWITCH_MS)])
  }

  /** A room without a recording still works: a failure is only reported. */
  private async startRecorder(track: LocalAudioTrack) {
    try {
      const stop = await watchAudio(track, (chunk) => {
        if (this.isWanted) this.recorded.push(chunk)
      })
      if (this.track !== track) return stop()
      this.stopRecorder()
      this.stopRecorder = stop
    } catch (error) {
      captureWarning('[useLiveKit] audio sink registration failed', error)
    }
  }

  getRecording = () => this.recorded.join('')

  clearRecording = () => {
    this.recorded = []
  }

  end() {
    this.stopRecorder()
    this.stopRecorder = () => {}
    this.track = undefined
    this.isWanted = false
    this.clearRecording()
  }
}

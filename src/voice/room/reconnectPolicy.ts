import type { ReconnectContext, ReconnectPolicy } from 'livekit-client'

const RETRY_DELAYS_MS = [0, 300, 1200, 2700, 4800]

/** Lets the room retry a short outage, but not while a call holds the sound or the app is leaving. */
export class InterruptAwareReconnectPolicy implements ReconnectPolicy {
  private interrupted = false

  nextRetryDelayInMs({ retryCount }: Pick<ReconnectContext, 'retryCount'>) {
    return this.interrupted ? null : (RETRY_DELAYS_MS[retryCount] ?? null)
  }

  setInterrupted(interrupted: boolean) {
    this.interrupted = interrupted
  }
}

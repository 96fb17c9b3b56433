import type { ReconnectContext, ReconnectPolicy } from 'livekit-client'

const RETRY_DELAYS_MS = [0, 300, 1200, 2700, 4800]

/**
 * Lets LiveKit retry a lost connection for about 9 s, but not during a phone call or while the app is leaving the
 * room.
 */
export class InterruptAwareReconnectPolicy implements ReconnectPolicy {
  private interrupted = false

  nextRetryDelayInMs({ retryCount }: Pick<ReconnectContext, 'retryCount'>) {
    return this.interrupted ? null : (RETRY_DELAYS_MS[retryCount] ?? null)
  }

  setInterrupted(interrupted: boolean) {
    this.interrupted = interrupted
  }
}

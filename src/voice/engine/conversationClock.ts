import { awakeNow } from '../awakeNow'
import type { ConversationStore } from '../conversationStore'
import type { SendData } from '../roomMessages'

const REPORT_INTERVAL_MS = 15_000

/** Measures the length of the conversation, and regularly sends it to the agent. */
export function createConversationClock(conversation: ConversationStore, sendData: SendData) {
  let startedAt: number | undefined
  let reports: ReturnType<typeof setInterval> | undefined

  function elapsedSeconds() {
    return startedAt === undefined ? 0 : Math.max(0, Math.round((awakeNow() - startedAt) / 1000))
  }

  function report() {
    if (startedAt === undefined || conversation.getState().phase === 'idle') return
    sendData('duration_update', { duration: elapsedSeconds() })
  }

  return {
    start() {
      startedAt = awakeNow()
    },
    restartReports() {
      clearInterval(reports)
      report()
      reports = setInterval(report, REPORT_INTERVAL_MS)
    },
    /** Stops the clock and returns the length in seconds, or undefined if the clock was not running. */
    stop() {
      const seconds = startedAt === undefined ? undefined : elapsedSeconds()
      clearInterval(reports)
      startedAt = undefined
      return seconds
    },
  }
}

import { type AnalyticsProperties, analytics } from '@/platform/analytics'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'

/**
 * Reports the conversation's events with `prefix` before their names, and returns a function that reports others. All
 * flows of the home receive all events, so `context` returns undefined while the conversation belongs to another
 * flow.
 */
export function useConversationAnalytics(prefix: string, context: () => AnalyticsProperties | undefined) {
  function report(event: string, properties: AnalyticsProperties = {}) {
    const running = context()
    if (running) analytics.capture(`${prefix}_${event}`, { ...running, ...properties })
  }
  useConversationAnalyticsHandler(report)
  return report
}

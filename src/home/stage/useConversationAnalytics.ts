import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'

/**
 * Reports the conversation's events with `prefix` before their names, and returns a function that reports others. All
 * flows of the home receive all events, so `getContext` returns undefined while the conversation belongs to another
 * flow.
 */
export function useConversationAnalytics(prefix: string, getContext: () => AnalyticsProperties | undefined) {
  function report(event: string, properties: AnalyticsProperties = {}) {
    const context = getContext()
    if (context) analytics.capture(`${prefix}_${event}`, { ...context, ...properties })
  }
  useConversationAnalyticsHandler(report)
  return report
}

import { type AnalyticsProperties, analytics } from '@/platform/analytics'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'

/**
 * Reports the events of a conversation under the name of the flow that runs it: every flow of the home hears all of
 * them, and `context` answers nothing while the conversation isn't its own.
 */
export function useConversationAnalytics(prefix: string, context: () => AnalyticsProperties | undefined) {
  function report(event: string, properties: AnalyticsProperties = {}) {
    const running = context()
    if (running) analytics.capture(`${prefix}_${event}`, { ...running, ...properties })
  }
  useConversationAnalyticsHandler(report)
  return report
}

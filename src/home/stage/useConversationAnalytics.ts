import { analytics } from '@/platform/analytics'
import { useConversationAnalyticsHandler } from '@/stage/conversation/useConversationAnalyticsHandler'

type Properties = NonNullable<Parameters<typeof analytics.capture>[1]>

/**
 * Reports the events of a conversation under the name of the flow that runs it: every flow of the home hears all of
 * them, and `context` answers nothing while the conversation isn't its own.
 */
export function useConversationAnalytics(prefix: string, context: () => Properties | undefined) {
  function report(event: string, properties: Properties = {}) {
    const running = context()
    if (running) analytics.capture(`${prefix}_${event}`, { ...running, ...properties })
  }
  useConversationAnalyticsHandler((event, properties) => report(event, properties as Properties))
  return report
}

/*
 * Starts crash reporting with a fake `fetch` that records each request body, then causes failures
 * and searches the recorded bodies. It checks that errors from the start are sent once, and that
 * later reports name earlier requests and screens without their queries.
 */
import { waitFor } from '@testing-library/dom'
import { startCrashReports } from '@/platform/services/crashReports'
import { captureError } from './report'

it('reports early errors, and the requests and screens before a failure without their queries', async () => {
  const sent: string[] = []
  globalThis.fetch = async (_, options) => {
    sent.push(String(options?.body))
    return new Response('{}')
  }
  // `captureError` also writes to the console, which would clutter the test output.
  jest.spyOn(console, 'error').mockReturnValue()

  startCrashReports('https://key@reports.example/1')
  // Both errors occur before the import below has finished.
  for (const message of ['Broken start', 'Broken screen'])
    dispatchEvent(new ErrorEvent('error', { error: new Error(message) }))
  await import('@sentry/react-native')
  // Matches the value of the reported exception, so a mere mention of the message elsewhere
  // doesn't count.
  const reportsOf = (message: string) => sent.filter((report) => report.includes(`"value":"${message}"`))
  await waitFor(() => expect(reportsOf('Broken screen')).toHaveLength(1))
  expect(reportsOf('Broken start')).toHaveLength(1)
  await fetch('https://rooms.example/rtc/v1/validate?access_token=secret')
  history.pushState(null, '', '/new/lesson-conversation?title=secret')
  captureError('[objective] LiveKit start failed', new Error('No room'))
  await waitFor(() => expect(sent.join()).toContain('No room'))
  expect(sent.join()).toContain('/rtc/v1/validate')
  expect(sent.join()).toContain('/new/lesson-conversation')
  // The access token and the title are both "secret", so one check covers both queries.
  expect(sent.join()).not.toContain('secret')
})

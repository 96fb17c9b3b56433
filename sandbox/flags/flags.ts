import { gunzipSync } from 'node:zlib'
import { Hono } from 'hono'
import { liveSettings } from '../settings.ts'

/** The latest analytics events from the app, newest last. */
export const events: { event: string; properties?: object }[] = []
const MAX_EVENTS = 500
/** Limit for an unpacked batch, in bytes. Any web page can post here, and a small gzip file can unpack to gigabytes. */
const MAX_BATCH_BYTES = 20 * 1024 * 1024

/** Endpoints for events and feature flags, compatible with PostHog. */
export const flags = new Hono()

/** The client requests feature flags only if this response says that there are any. */
flags.get('/array/:project/config', (context) => context.json({ hasFeatureFlags: true, sessionRecording: false }))

flags.post('/flags/', (context) => {
  const details = Object.entries(liveSettings.flags).map(([key, value]) => [
    key,
    {
      key,
      enabled: value !== false,
      variant: typeof value === 'string' ? value : undefined,
      reason: { code: 'condition_match', condition_index: 0, description: 'Set at the control address' },
      metadata: { id: 1, version: 1 },
    },
  ])
  return context.json({
    flags: Object.fromEntries(details),
    errorsWhileComputingFlags: false,
    requestId: crypto.randomUUID(),
    sessionRecording: false,
  })
})

flags.post('/batch/', async (context) => {
  const body = Buffer.from(await context.req.arrayBuffer())
  const isGzipped = body[0] === 0x1f && body[1] === 0x8b
  const { batch = [] } = JSON.parse(String(isGzipped ? gunzipSync(body, { maxOutputLength: MAX_BATCH_BYTES }) : body))
  events.push(...batch)
  events.splice(0, events.length - MAX_EVENTS)
  return context.json({ status: 'Ok' })
})

/*
 * Times a start in two ways, by turns on one page: through the app's button, and with the bare
 * LiveKit client, which requests a session and joins the room itself. Both ways set a `start`
 * mark, and the patched `RTCPeerConnection` sets a `sound` mark. `timeToFirstSound` waits for the
 * two and subtracts them. Each start loads a page anew, so the marks of the one before are gone.
 */
import type { Page } from '@playwright/test'
import type * as LiveKit from 'livekit-client'
import { signIn } from '../../journeys/app.ts'
import { median, openHome, openPhone } from '../pageMetrics.ts'

const STARTS = 9

/**
 * Measures the time from the tap on "Start" to the tutor's first sound. Compares it with the LiveKit client without
 * the app.
 */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  // Has to be added before the measured pages load, because the client must find the patched class
  // when it connects.
  await page.addInitScript(markFirstSound)
  const { session } = await signIn(page)
  const appTimes: number[] = []
  const clientTimes: number[] = []
  for (let round = 0; round < STARTS; round++) {
    // Taking turns spreads a slow phase of the computer over both medians.
    appTimes.push(await startInApp(page))
    clientTimes.push(await startAlone(page, session.access_token))
  }
  await close()
  const [appMedian, clientMedian] = [median(appTimes), median(clientTimes)]
  return {
    'by the app, ms': appMedian,
    'by the client alone, ms': clientMedian,
    times: Number((appMedian / clientMedian).toFixed(2)),
  }
}

async function startInApp(page: Page) {
  const start = await openHome(page)
  // Marks and clicks in one call inside the page, so that the delay between Playwright and the
  // browser doesn't count.
  await start.evaluate((button: HTMLElement) => {
    performance.mark('start')
    button.click()
  })
  return timeToFirstSound(page)
}

async function startAlone(page: Page, accessToken: string) {
  await page.goto('/?dev=hello')
  await page.addScriptTag({ path: 'node_modules/livekit-client/dist/livekit-client.umd.js' })
  await page.evaluate(async (accessToken) => {
    const { Room, setLogLevel } = (window as unknown as { LivekitClient: typeof LiveKit }).LivekitClient
    setLogLevel('warn')
    // The clock starts before the request for a session, so the server's answer is part of the
    // measured time.
    performance.mark('start')
    const answer = await fetch('/api/sessions', {
      method: 'POST',
      headers: { Authorization: `Bearer ${accessToken}`, 'Content-Type': 'application/json' },
      body: '{}',
    })
    const { token } = await answer.json()
    const room = new Room()
    // As in the app, the tutor begins only when the learner's microphone is ready.
    room.localParticipant.setTrackSubscriptionPermissions(false)
    room.on('trackSubscribed', (track) => track.attach())
    // Replaces only the first `http`, so `https` becomes `wss`.
    await room.connect(location.origin.replace('http', 'ws'), token)
    const microphone = await room.localParticipant.setMicrophoneEnabled(true)
    await microphone?.mute()
    room.localParticipant.setTrackSubscriptionPermissions(true)
  }, accessToken)
  return timeToFirstSound(page)
}

async function timeToFirstSound(page: Page) {
  // As long as a mark is missing, the result is falsy and Playwright asks again.
  const time = await page.waitForFunction(() => {
    const [sound] = performance.getEntriesByName('sound')
    const [start] = performance.getEntriesByName('start')
    return sound && start && sound.startTime - start.startTime
  })
  return Number(await time.jsonValue())
}

/** Runs in the page before its own scripts. Marks the time of the first audible sound from a WebRTC connection. */
function markFirstSound() {
  const Connection = window.RTCPeerConnection
  // Extending the original class keeps its behavior and adds only a listener to each new
  // connection.
  window.RTCPeerConnection = class extends Connection {
    constructor(options?: RTCConfiguration) {
      super(options)
      this.addEventListener('track', ({ track }) => {
        if (track.kind !== 'audio') return
        const audio = new AudioContext()
        const analyser = audio.createAnalyser()
        audio.createMediaStreamSource(new MediaStream([track])).connect(analyser)
        const samples = new Float32Array(analyser.fftSize)
        const listening = setInterval(() => {
          analyser.getFloatTimeDomainData(samples)
          // Samples lie between -1 and 1. Up to 0.01 they count as silence, so a track that has
          // arrived but is still quiet sets no mark.
          if (!samples.some((sample) => Math.abs(sample) > 0.01)) return
          clearInterval(listening)
          performance.mark('sound')
        }, 5)
      })
    }
  }
}

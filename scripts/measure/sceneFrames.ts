import { signIn } from '../../journeys/app.ts'
import { measureFrames, openHome, openPhone } from '../pageMetrics.ts'

/** Measures dropped frames in the two largest animations of an objective: its start and its celebration. */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  await signIn(page)
  const start = await openHome(page)

  const idle = await measureFrames(page)
  await start.click()
  const startScene = await measureFrames(page)
  await page.getByRole('button', { name: 'Close' }).waitFor()
  for (const type of ['objective_complete', 'conversation_ended']) {
    await page.request.post('/control/room', { data: { action: 'send', message: { type, data: {} } } })
  }
  const celebration = await measureFrames(page)
  await close()
  return { 'idle home': idle, 'start scene': startScene, celebration }
}

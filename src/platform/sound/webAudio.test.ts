/*
 * Interrupts a fake audio context by hand, then expects the page's visibility event alone to
 * resume it.
 */
import { getAudioContext } from './webAudio'

it('continues after Safari has interrupted the sound because the phone was locked', () => {
  class FakeAudioContext {
    state = 'running'
    async resume() {
      this.state = 'running'
    }
  }
  Object.assign(globalThis, { AudioContext: FakeAudioContext })
  const context = getAudioContext()
  Object.assign(context, { state: 'interrupted' })
  document.dispatchEvent(new Event('visibilitychange')) // the learner has unlocked the phone
  // `resume` sets the state before any await, so nothing has to be awaited here.
  expect(context.state).toBe('running')
})

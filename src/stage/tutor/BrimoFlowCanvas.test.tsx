/*
 * Drives the stage through its ref and checks the order of phases and callbacks over time.
 * Animations are replaced by a map of their report functions, so a test decides when one reports,
 * while fake timers move the springs and time limits.
 */
import { act, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import type { AnimationViewProps } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'
import { BrimoFlowCanvas, type BrimoFlowCanvasHandle } from './BrimoFlowCanvas'

jest.mock('expo-router', () => ({ useIsFocused: () => true }))
// Tests have no canvas for the animations. This mock only passes on the reports that a test sends.
const mockReports = new Map<unknown, (name: string) => void>()
jest.mock('@/platform/drawing/AnimationView', () => ({
  AnimationView({ file, onReport }: AnimationViewProps) {
    // Keyed by file, so an animation that mounts again after a reset replaces the earlier
    // function.
    if (onReport) mockReports.set(file, onReport)
    return null
  },
}))

beforeEach(() => {
  jest.useFakeTimers()
  mockReports.clear()
})
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
/**
 * Does nothing if no animation with this file has registered a report function.
 */
const report = (file: keyof typeof animations, name: string) => act(() => mockReports.get(animations[file])?.(name))

/**
 * Phases and callbacks go into one log, so that a test can check their order relative to each
 * other.
 */
function openStage() {
  const log: string[] = []
  const canvas = createRef<BrimoFlowCanvasHandle>()
  render(
    <BrimoFlowCanvas
      ref={canvas}
      onPhaseChange={(phase) => log.push(phase)}
      onStartHandoffFallback={() => log.push('hand-off')}
      celebration={{
        recapLines: ['Wrapping up'],
        congratsBody: 'Congrats Ana',
        congratsTitle: '',
        onFinishLoading: () => log.push('finished loading'),
      }}
    />,
  )
  const control = (change: (handle: BrimoFlowCanvasHandle) => void) => act(() => change(canvas.current!))
  return { log, control }
}

it('starts a conversation when the start scene has ended', () => {
  const { log, control } = openStage()
  control((stage) => stage.startConversation())
  // Ignored, because the phase is no longer `home`. The next call is ignored too, because a
  // conversation can only be completed from `conversation-idle`.
  control((stage) => stage.startConversation())
  control((stage) => stage.completeConversation())
  pass(500)
  report('objectiveStart', 'atRest')
  expect(log).toEqual(['conversation-start'])
  pass(700)
  report('objectiveStart', 'atRest')
  expect(log.slice(1)).toEqual(['conversation-start-settled', 'conversation-idle'])
  // The fallback runs 800 ms after the idle phase begins, unless a reset or another phase clears
  // its timer.
  pass(800)
  expect(log.at(-1)).toBe('hand-off')
})

it('waits for the tutor to reach its position if the start scene ends earlier', () => {
  const { log, control } = openStage()
  control((stage) => stage.startConversation())
  pass(900)
  // The tutor is still moving at 900 ms, so this report completes only one of the two parts. The
  // phase changes when the movement ends, before 1200 ms.
  report('objectiveStart', 'atRest')
  expect(log).toEqual(['conversation-start'])
  pass(300)
  expect(log.at(-1)).toBe('conversation-idle')
})

it('starts a conversation even if the start scene never reports its end', () => {
  const { log, control } = openStage()
  control((stage) => stage.startConversation())
  // After 3000 ms a timer counts the scene as ended. The movement is over by then, so the phase
  // changes at once.
  pass(3000)
  expect(log.at(-1)).toBe('conversation-idle')
})

it('cancels everything that a start has scheduled when it is reset', () => {
  const { log, control } = openStage()
  control((stage) => stage.startConversation())
  pass(1000)
  // Clears the 3000 ms timer. A movement that ends later has no effect either, because the phase
  // is `home`.
  control((stage) => stage.reset())
  pass(10_000)
  expect(log).toEqual(['conversation-start', 'home'])
})

it('ends the loading animation once, at its next loop or after six seconds', () => {
  const { log, control } = openStage()
  const complete = () =>
    control((stage) => {
      // Goes from `home` straight to `conversation-idle`, the only phase in which the next call
      // has an effect.
      stage.enterConversationMode()
      stage.completeConversation()
    })
  complete()
  pass(10_000)
  screen.getByText('Wrapping up')
  // The recap text disappears at once, but the callback waits for the next loop report.
  control((stage) => stage.finishConversationCompleteLoading())
  expect(screen.queryByText('Wrapping up')).toBeNull()
  expect(log).not.toContain('finished loading')
  report('objectiveComplete', 'Loop 2')
  control((stage) => stage.finishConversationCompleteLoading())
  pass(10_000)
  expect(log.filter((line) => line === 'finished loading')).toHaveLength(1)

  // Returns to `home`, without which `complete` would do nothing, and mounts a new celebration
  // through its `key`.
  control((stage) => stage.reset())
  complete()
  control((stage) => stage.finishConversationCompleteLoading())
  // No loop is reported this time, so the callback comes from the time limit and raises the count
  // from 1 to 2.
  pass(6000)
  expect(log.filter((line) => line === 'finished loading')).toHaveLength(2)
})

import { act, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import type { AnimationViewProps } from '@/platform/animationPlayer'
import { animations } from '@/platform/animations'
import { BrimoFlowCanvas, type BrimoFlowCanvasHandle } from './BrimoFlowCanvas'

jest.mock('expo-router', () => ({ useIsFocused: () => true }))
// Tests have no canvas for the animations. This mock only passes on the reports that a test sends.
const mockReports = new Map<unknown, (name: string) => void>()
jest.mock('@/platform/AnimationView', () => ({
  AnimationView({ file, onReport }: AnimationViewProps) {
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
const report = (file: keyof typeof animations, name: string) => act(() => mockReports.get(animations[file])?.(name))

function openStage() {
  const log: string[] = []
  const canvas = createRef<BrimoFlowCanvasHandle>()
  render(
    <BrimoFlowCanvas
      ref={canvas}
      onPhaseChange={(phase) => log.push(phase)}
      onStartHandoffFallback={() => log.push('hand-off')}
      onConversationCompleteFinishLoading={() => log.push('finished loading')}
      conversationCompleteRecapLines={recap}
      congratsBody="Congrats Ana"
      congratsTitle=""
    />,
  )
  const tell = (change: (handle: BrimoFlowCanvasHandle) => void) => act(() => change(canvas.current!))
  return { log, tell }
}
const recap = ['Wrapping up']

it('enters a conversation when the start scene has come to rest', () => {
  const { log, tell } = openStage()
  tell((stage) => stage.startConversation())
  tell((stage) => stage.startConversation())
  tell((stage) => stage.completeConversation())
  pass(500)
  report('objectiveStart', 'atRest')
  expect(log).toEqual(['conversation-start'])
  pass(700)
  report('objectiveStart', 'atRest')
  expect(log.slice(1)).toEqual(['conversation-start-settled', 'conversation-idle'])
  pass(800)
  expect(log.at(-1)).toBe('hand-off')
})

it('stays with a start scene that ends before the tutor has reached its place', () => {
  const { log, tell } = openStage()
  tell((stage) => stage.startConversation())
  pass(900)
  report('objectiveStart', 'atRest')
  expect(log).toEqual(['conversation-start'])
  pass(300)
  expect(log.at(-1)).toBe('conversation-idle')
})

it('enters a conversation also without the start scene', () => {
  const { log, tell } = openStage()
  tell((stage) => stage.startConversation())
  pass(3000)
  expect(log.at(-1)).toBe('conversation-idle')
})

it('lets nothing of a start that was reset happen later', () => {
  const { log, tell } = openStage()
  tell((stage) => stage.startConversation())
  pass(1000)
  tell((stage) => stage.reset())
  pass(10_000)
  expect(log).toEqual(['conversation-start', 'home'])
})

it('finishes the completion at its next loop, once, and after six seconds without one', () => {
  const { log, tell } = openStage()
  const complete = () =>
    tell((stage) => {
      stage.enterConversationMode()
      stage.completeConversation()
    })
  complete()
  pass(250)
  expect(screen.getByText('Wrapping up')).toBeTruthy()
  tell((stage) => stage.finishConversationCompleteLoading())
  expect(screen.queryByText('Wrapping up')).toBeNull()
  expect(log).not.toContain('finished loading')
  report('objectiveComplete', 'Loop 2')
  tell((stage) => stage.finishConversationCompleteLoading())
  pass(10_000)
  expect(log.filter((line) => line === 'finished loading')).toHaveLength(1)

  tell((stage) => stage.reset())
  complete()
  tell((stage) => stage.finishConversationCompleteLoading())
  pass(6000)
  expect(log.filter((line) => line === 'finished loading')).toHaveLength(2)
})

/*
 * Puts a talk into the store and checks what `getTalkPractice` makes of it, which depends on the
 * mode and on whether the learner has a message.
 */
import type { ConvoType } from '@/core/constants'
import { awakeNow } from './awakeNow'
import { getTalkPractice } from './measureTalk'
import { type LiveTranscriptMessage, useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'

const greeting: LiveTranscriptMessage = { id: 'a', role: 'brimo', text: 'Hola', isFinal: true }
const answer: LiveTranscriptMessage = { id: 'b', role: 'user', text: 'Hola', isFinal: true }

it.each<[ConvoType, LiveTranscriptMessage[], object | undefined]>([
  ['lesson', [greeting, answer], { type: 'lesson', duration: 90, practiceData: { spokenTurns: 1 } }],
  ['lesson', [greeting], undefined], // the learner has not spoken
  ['onboarding', [greeting, answer], undefined], // not a practice
])('counts a talk as a practice if the learner has practised: %s', (mode, messages, practice) => {
  // 90,000 ms give a duration of 90 s. Rounding to whole seconds absorbs the few milliseconds that
  // pass before the talk is measured.
  const startedAt = awakeNow() - 90_000
  useLiveTranscriptStore.setState({ startedAt, messages, context: { conversationId: '1', mode } })
  expect(getTalkPractice()).toEqual(practice)
})

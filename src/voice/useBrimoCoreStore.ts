import { create } from 'zustand'
import { createListeners } from '@/core/listeners'

/** The character can be heard now: the agent may resume, the pills may take over. */
export const BRIMO_SPEAKING_READY_EVENT = 'speakingReady'
/** The character has finished drawing attention to itself. */
export const BRIMO_INTERRUPTION_COMPLETE_EVENT = 'interruptionComplete'

type BrimoCoreStore = {
  paused: boolean
  listening: boolean
  speaking: boolean
  /** The character is moving between two places of the stage. */
  transitioning: boolean
  setPaused: (paused: boolean) => void
  setListening: (listening: boolean) => void
  setSpeaking: (speaking: boolean) => void
  setTransitioning: (transitioning: boolean) => void
  /** Plays a one-off movement ("attention"). Lost while no character is on screen. */
  fireTrigger: (name: string) => void
}

const triggers = createListeners<[name: string]>('[tutor] Listener failed')
const coreEvents = createListeners<[name: string]>('[tutor] Listener failed')

export const subscribeBrimoTrigger = triggers.subscribe
/** Events that the character's animation reports. */
export const subscribeBrimoCoreEvent = coreEvents.subscribe
export const notifyBrimoCoreEvent = coreEvents.notify

/** The tutor's pose. Everyone who moves the character writes here; `BrimoCore` plays it. */
export const useBrimoCoreStore = create<BrimoCoreStore>((set) => ({
  paused: false,
  listening: false,
  speaking: false,
  transitioning: false,
  setPaused: (paused) => set({ paused }),
  setListening: (listening) => set({ listening }),
  setSpeaking: (speaking) => set({ speaking }),
  setTransitioning: (transitioning) => set({ transitioning }),
  fireTrigger: triggers.notify,
}))

const pose = (flags: Partial<Record<'listening' | 'speaking' | 'paused', true>> = {}) =>
  useBrimoCoreStore.setState({ listening: false, speaking: false, paused: false, ...flags })

/** The poses of a talk. Moving is apart from them: the tutor may do so in any. */
export const listen = () => pose({ listening: true })
export const speak = () => pose({ speaking: true })
export const hold = () => pose({ paused: true })
export const rest = () => pose()

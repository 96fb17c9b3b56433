import { create } from 'zustand'
import { createListeners } from '@/core/listeners'

/** The character is ready to speak: the agent may resume, and the pills may replace the character. */
export const BRIMO_SPEAKING_READY_EVENT = 'speakingReady'
/** The character has finished its "attention" movement. */
export const BRIMO_INTERRUPTION_COMPLETE_EVENT = 'interruptionComplete'

type BrimoCoreStore = {
  paused: boolean
  listening: boolean
  speaking: boolean
  /** The character is moving to another position on the screen. */
  transitioning: boolean
  setPaused: (paused: boolean) => void
  setTransitioning: (transitioning: boolean) => void
  /** Plays a movement once, for example "attention". Does nothing while no character is on screen. */
  fireTrigger: (name: string) => void
}

const triggers = createListeners<[name: string]>('[tutor] Listener failed')
const coreEvents = createListeners<[name: string]>('[tutor] Listener failed')

export const subscribeBrimoTrigger = triggers.subscribe
/** Subscribes to the events of the character's animation. */
export const subscribeBrimoCoreEvent = coreEvents.subscribe
export const notifyBrimoCoreEvent = coreEvents.notify

/** The pose of the tutor's character, which `BrimoCore` shows. */
export const useBrimoCoreStore = create<BrimoCoreStore>((set) => ({
  paused: false,
  listening: false,
  speaking: false,
  transitioning: false,
  setPaused: (paused) => set({ paused }),
  setTransitioning: (transitioning) => set({ transitioning }),
  fireTrigger: triggers.notify,
}))

const pose = (flags: Partial<Record<'listening' | 'speaking' | 'paused', true>> = {}) =>
  useBrimoCoreStore.setState({ listening: false, speaking: false, paused: false, ...flags })

/** The poses of a talk. They leave `transitioning` as it is, because the character can move in any pose. */
export const showListeningPose = () => pose({ listening: true })
export const showSpeakingPose = () => pose({ speaking: true })
export const showPausedPose = () => pose({ paused: true })
export const showIdlePose = () => pose()

import { useEffect } from 'react'
import { captureError } from '@/core/report'
import { useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'

export type IdleSubject = 'objective' | 'chat' | 'plan-loading' | 'plan-recovery'

/** Sets the tutor's pose on the idle home. It listens next to the chat card, and pauses while a plan is generated. */
export function useIdlePose({ idle, subject }: { idle: boolean; subject: IdleSubject }) {
  useEffect(() => {
    if (!idle) return
    if (useBrimoCoreStore.getState().transitioning) {
      captureError('[home] cleared stranded Brimo `transitioning` park — a close path missed its release')
    }
    useBrimoCoreStore.setState({
      transitioning: false,
      speaking: false,
      listening: subject === 'chat',
      paused: subject === 'plan-loading',
    })
  }, [idle, subject])
}

import { useClassicToastStore } from './useClassicToastStore'
import { useToastStore } from './useToastStore'

type NoticeText = 'error.network.slow.title' | 'new.onboarding.building.slow'

/** Runs `work`. Until it has ended, shows `text` every `intervalMs`, in both generations of screens. */
export async function withSlowNotice<Result>(text: NoticeText, intervalMs: number, work: () => Promise<Result>) {
  const timer = setInterval(() => {
    useClassicToastStore.getState().showInfo(text)
    useToastStore.getState().showInfo(text)
  }, intervalMs)
  try {
    return await work()
  } finally {
    clearInterval(timer)
  }
}

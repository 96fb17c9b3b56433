import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useClassicToastStore'
import { shareText } from '@/platform/share'

type TranscriptEntry = { role: string; transcript: string }

export async function exportTranscript(entries: TranscriptEntry[]) {
  try {
    await shareText(formatTranscript(entries))
  } catch (error) {
    useToastStore.getState().showError('error.export.title', 'error.export.message')
    captureError('[exportTranscript] Failed to export transcript', error)
  }
}

export function formatTranscript(entries: TranscriptEntry[]) {
  return entries.map(({ role, transcript }) => `${role === 'assistant' ? 'Brimo' : 'You'}: ${transcript}`).join('\n')
}

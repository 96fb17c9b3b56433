/*
 * Turns a conversation into plain text and hands it to `shareText`. A failure ends here: it is
 * shown and reported but not thrown again, so the promise does not tell callers whether sharing
 * worked.
 */
import { captureError } from '@/core/report'
import { useToastStore as useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { shareText } from '@/platform/share'

type TranscriptEntry = { role: string; transcript: string }

export async function exportTranscript(entries: TranscriptEntry[]) {
  try {
    await shareText(formatTranscript(entries))
  } catch (error) {
    // Only the screens of one generation are there to show it.
    useToastStore.getState().showError('error.export.message')
    useClassicToastStore.getState().showError('error.export.title', 'error.export.message')
    captureError('[exportTranscript] Failed to export transcript', error)
  }
}

/**
 * Writes one line per entry, in the given order. Any role other than `assistant` counts as the
 * learner, and an empty list gives an empty string.
 */
export function formatTranscript(entries: TranscriptEntry[]) {
  return entries.map(({ role, transcript }) => `${role === 'assistant' ? 'Brimo' : 'You'}: ${transcript}`).join('\n')
}

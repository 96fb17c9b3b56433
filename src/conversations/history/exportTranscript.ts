/*
 * Formats transcript entries as plain text and passes it to the share dialog.
 */
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { shareText } from '@/platform/dialogs/share'

type TranscriptEntry = { role: string; transcript: string }

/**
 * Doesn't reject when sharing fails: the learner sees an error, and the failure is reported.
 */
export async function exportTranscript(entries: TranscriptEntry[]) {
  try {
    await shareText(formatTranscript(entries))
  } catch (error) {
    showError('error.export')
    captureError('[exportTranscript] Failed to export transcript', error)
  }
}

/**
 * Roles other than `assistant` count as the learner. No entries give an empty text.
 */
export function formatTranscript(entries: TranscriptEntry[]) {
  return entries.map(({ role, transcript }) => `${role === 'assistant' ? 'Brimo' : 'You'}: ${transcript}`).join('\n')
}

import { useState } from 'react'
import { create } from 'zustand'
import { fetchRomanization, fetchTranslation } from '@/core/api/language'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'

const REQUESTS = { fetchTranslation, fetchRomanization }

/**
 * The lines that were fetched, and whether the learner has opened them. They are not kept in the components, because
 * lists unmount rows that are far away.
 */
const useLinesStore = create<Record<string, { value: string; shown: boolean }>>(() => ({}))

export type SupportingLine = ReturnType<typeof useSupportingLine>

/**
 * The translation or romanization of a text. The first press fetches and shows it. Later presses hide and show it.
 * `source` names the component in error reports.
 */
export function useSupportingLine(
  request: keyof typeof REQUESTS,
  { text, language, source }: { text: string; language: string; source: string },
) {
  const { nativeLanguage } = useLocalization()
  const [loading, setLoading] = useState(false)
  const startedAt = useLiveTranscriptStore((store) => store.startedAt) // each conversation begins with closed lines
  const key = [startedAt, request, language, nativeLanguage, text].join('\n')
  const line = useLinesStore((lines) => lines[key])

  async function press() {
    if (loading) return
    if (line) return useLinesStore.setState({ [key]: { ...line, shown: !line.shown } })
    setLoading(true)
    try {
      const value = await REQUESTS[request]({ text, language, nativeLanguage })
      useLinesStore.setState({ [key]: { value, shown: true } })
    } catch (error) {
      captureError(`[${source}] ${request} failed`, error)
    }
    setLoading(false)
  }
  return { value: line?.value, shown: line?.shown ?? false, loading, press }
}

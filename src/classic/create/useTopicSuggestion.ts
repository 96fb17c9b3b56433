import { useNavigation } from 'expo-router'
import { useState } from 'react'
import { Keyboard } from 'react-native'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'

type SuggestionOptions<Suggestion> = {
  request: () => Promise<Suggestion>
  onSuggestion: (suggestion: Suggestion) => void
  /** Shown if the request fails. */
  message: string
  /** Begins the error report. */
  context: string
}

/** Requests a suggestion for the form. The learner can leave the screen at any time. */
export function useTopicSuggestion<Suggestion>({
  request,
  onSuggestion,
  message,
  context,
}: SuggestionOptions<Suggestion>) {
  const navigation = useNavigation()
  const [isGenerating, setIsGenerating] = useState(false)
  async function generate() {
    Keyboard.dismiss()
    setIsGenerating(true)
    try {
      onSuggestion(await request())
    } catch (error) {
      captureError(context, error)
      // Don't disturb learners who have left the screen.
      if (navigation.isFocused()) useClassicToastStore.getState().showError('error.common.generation.title', message)
    }
    setIsGenerating(false)
  }
  return { isGenerating, generate }
}

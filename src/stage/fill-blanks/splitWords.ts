import { normalizeForHighlight } from '@/core/words'

/** The words of a text with the marks after them, from the server's tokens or, without those, from its spaces. */
export function splitWords(text: string, tokens?: string[]): string[] {
  if (!tokens) return text.split(/\s+/).filter(Boolean)
  const words: string[] = []
  for (const token of tokens) {
    if (normalizeForHighlight(token) || (words.length === 0 && token.trim())) words.push(token)
    else if (token.trim()) words[words.length - 1] += token
  }
  return words
}

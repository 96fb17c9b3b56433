import { languageCode } from '../seeds/languages.ts'
import { toWav } from './voice/samples.ts'
import { synthesise } from './voice/speech.ts'

/** Returns the text as a WAV file, spoken in one of the tutor's voices. */
export async function synthesiseWav(text: string, language: string, voice: string): Promise<Buffer> {
  const { samples } = await synthesise({ text, language: languageCode(language), voice, form: 'samples' })
  return toWav(samples)
}

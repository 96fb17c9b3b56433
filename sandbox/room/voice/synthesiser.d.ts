/**
 * Declares the synthesiser's types for TypeScript: a worker takes its voice settings first, then
 * `synthesize` passes audio and timed events to a callback, where either can be null.
 */
declare module '@echogarden/espeak-ng-emscripten' {
  type SpeechEvent = {
    type: string
    /** Starts at 1. */
    text_position: number
    word_length: number
    /** In ms. */
    audio_position: number
  }
  class eSpeakNGWorker {
    set_voice(name: string): number
    set_rate(wordsPerMinute: number): void
    set_pitch(pitch: number): void
    set_range(range: number): void
    synthesize(text: string, onAudio: (audio: Int16Array | null, events: SpeechEvent[] | null) => void): void
  }
  export default function create(): Promise<{ eSpeakNGWorker: typeof eSpeakNGWorker }>
}

import type { AudioMode } from './audioSession'

// Browsers manage the sound of the page themselves, without modes and interruptions.

export const INTERRUPTIONS_END_SESSION = false

export async function enterAudioMode(_mode: AudioMode) {}

export function deactivateForBackground() {}

export function reactivateFromBackground() {}

import type { AudioMode } from './audioSession'

// Browsers manage the sound of the page themselves, without modes and interruptions.

export async function enterAudioMode(_mode: AudioMode) {}

export function deactivateForBackground() {}

export function reactivateFromBackground() {}

import type { AudioMode } from './audioSession'

// A browser shares out the sound by itself: there are no modes, no hand-over and no interruptions.

export async function enterAudioMode(_mode: AudioMode) {}

export function deactivateForBackground() {}

export function reactivateFromBackground() {}

import { Asset } from 'expo-asset'
import { randomUUID } from 'expo-crypto'
import { captureWarning } from '@/core/report'
import { loadClip, playSoundEffect, playWavFromFile } from './audioPlayback'

/** Plays a sound file of the app, such as the preview of a voice. Stops other clips. */
export const playBrimoLocalWav = (sound: number) =>
  playFrom(
    () => loadClip(() => getFileURL(sound)),
    (address) => playWavFromFile(randomUUID(), address),
  )

export const playLocalSoundEffect = (sound: number) => playFrom(() => getFileURL(sound), playSoundEffect)

/** Only reports errors, because no caller depends on the sound. */
async function playFrom(findAddress: () => Promise<string | undefined>, play: (address: string) => void) {
  try {
    const address = await findAddress()
    if (address) play(address)
  } catch (error) {
    captureWarning('[audio-player] A sound of the app is missing', error)
  }
}

/** Returns where the player finds a sound file of the app. Downloads the file first if necessary. */
export async function getFileURL(sound: number) {
  const asset = await Asset.fromModule(sound).downloadAsync()
  const address = asset.localUri ?? asset.uri
  if (!address) throw new Error('Asset URI not available')
  return cleanFileURL(address)
}

export function cleanFileURL(address: string) {
  return decodeURI(address.replace(/^file:\/\//, ''))
}

import { Asset } from 'expo-asset'
import { randomUUID } from 'expo-crypto'
import { captureWarning } from '@/core/report'
import { playSoundEffect, playWavFromFile } from './audioPlayback'

/** Plays a sound that ships with the app as a clip, such as the preview of a voice. */
export const playBrimoLocalWav = (sound: number) => playFrom(sound, (address) => playWavFromFile(randomUUID(), address))

export const playLocalSoundEffect = (sound: number) => playFrom(sound, playSoundEffect)

/** Never fails: nobody waits for a sound. */
async function playFrom(sound: number, play: (address: string) => void) {
  try {
    play(await getFileURL(sound))
  } catch (error) {
    captureWarning('[audio-player] A sound of the app is missing', error)
  }
}

/** Where the player finds a shipped sound, once it is on the device. */
export async function getFileURL(sound: number) {
  const asset = await Asset.fromModule(sound).downloadAsync()
  const address = asset.localUri ?? asset.uri
  if (!address) throw new Error('Asset URI not available')
  return cleanFileURL(address)
}

export function cleanFileURL(address: string) {
  return decodeURI(address.replace(/^file:\/\//, ''))
}

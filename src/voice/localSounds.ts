import { Asset } from 'expo-asset'
import { randomUUID } from 'expo-crypto'
import { playSoundEffect, playWavFromFile } from './audioPlayback'

/** Plays a sound that ships with the app as a clip, such as the preview of a voice. */
export async function playBrimoLocalWav(sound: number) {
  playWavFromFile(randomUUID(), await getFileURL(sound))
}

export async function playLocalSoundEffect(sound: number) {
  playSoundEffect(await getFileURL(sound))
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

import AsyncStorage from '@react-native-async-storage/async-storage'

/**
 * Texts that the device could not store, because its disk is full or the browser forbids it. They are kept until the
 * app ends.
 */
const textsInMemory = new Map<string, string>()

/** Keys of texts that are kept only in memory, see `storage.makeTemporary`. */
const temporaryKeys = new Set<string>()

/** Stores small texts on the device by key. */
export const storage = {
  getItem: async (key: string) => textsInMemory.get(key) ?? (await AsyncStorage.getItem(key).catch(() => null)),
  async setItem(key: string, text: string) {
    if (temporaryKeys.has(key)) return void textsInMemory.set(key, text)
    try {
      await AsyncStorage.setItem(key, text)
      textsInMemory.delete(key)
    } catch {
      textsInMemory.set(key, text)
    }
  },
  async removeItem(key: string) {
    temporaryKeys.delete(key)
    textsInMemory.delete(key)
    await AsyncStorage.removeItem(key).catch(() => {})
  },
  /** Removes a text from the device, and keeps it in memory until it is removed or the app ends. */
  async makeTemporary(key: string) {
    const text = await storage.getItem(key)
    temporaryKeys.add(key)
    if (text !== null) textsInMemory.set(key, text)
    await AsyncStorage.removeItem(key).catch(() => {})
  },
  getAllKeys: async () => [...textsInMemory.keys(), ...(await AsyncStorage.getAllKeys().catch(() => []))],
}

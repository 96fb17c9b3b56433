import AsyncStorage from '@react-native-async-storage/async-storage'

/**
 * Texts that the device could not store, because its disk is full or the browser forbids it. They are kept until the
 * app ends.
 */
const textsInMemory = new Map<string, string>()

/** Stores small texts on the device by key. */
export const storage = {
  getItem: async (key: string) => textsInMemory.get(key) ?? (await AsyncStorage.getItem(key).catch(() => null)),
  async setItem(key: string, text: string) {
    try {
      await AsyncStorage.setItem(key, text)
      textsInMemory.delete(key)
    } catch {
      textsInMemory.set(key, text)
    }
  },
  async removeItem(key: string) {
    textsInMemory.delete(key)
    await AsyncStorage.removeItem(key).catch(() => {})
  },
  getAllKeys: async () => [...textsInMemory.keys(), ...(await AsyncStorage.getAllKeys().catch(() => []))],
}

import AsyncStorage from '@react-native-async-storage/async-storage'

/** What the device refuses to keep (its disk is full, its browser forbids it) lasts as long as the app runs. */
const unkept = new Map<string, string>()

/** Small texts kept on the device, by key. */
export const storage = {
  getItem: async (key: string) => unkept.get(key) ?? (await AsyncStorage.getItem(key).catch(() => null)),
  async setItem(key: string, text: string) {
    try {
      await AsyncStorage.setItem(key, text)
      unkept.delete(key)
    } catch {
      unkept.set(key, text)
    }
  },
  async removeItem(key: string) {
    unkept.delete(key)
    await AsyncStorage.removeItem(key).catch(() => {})
  },
  getAllKeys: async () => [...unkept.keys(), ...(await AsyncStorage.getAllKeys().catch(() => []))],
}

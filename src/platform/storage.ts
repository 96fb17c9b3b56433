/** Small texts kept on the device, by key. */
export { default as storage } from '@react-native-async-storage/async-storage'

import { Stack } from 'expo-router'

/** Screens on top of each other. They bring their own headers. */
export function PlainStack() {
  return <Stack screenOptions={{ headerShown: false }} />
}

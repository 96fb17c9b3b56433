/*
 * Draws a pressable label that is blue while `on` is set; the caller holds the state and changes
 * it in `onPress`.
 */
import { Pressable, Text } from 'react-native'

export function DevSwitch({ label, on, onPress }: { label: string; on?: boolean; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={{ padding: 8, borderRadius: 12, backgroundColor: on ? '#006AFF' : '#E8E8E8' }}
    >
      <Text style={{ color: on ? '#FFFFFF' : '#000000' }}>{label}</Text>
    </Pressable>
  )
}

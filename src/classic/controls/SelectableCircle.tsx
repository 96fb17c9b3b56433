/*
 * Shows a round checkbox whose state belongs to the parent.
 */
import { StyleSheet, View } from 'react-native'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from './colors'
import { Ionicons } from './icons/Ionicons'

/**
 * `onSelect` is also called when the circle is already selected, and without the new state. The
 * parent decides whether that deselects it.
 */
type SelectableCircleProps = { label: string; selected: boolean; onSelect: () => void }

export function SelectableCircle({ label, selected, onSelect }: SelectableCircleProps) {
  return (
    <PressableFeedback
      role="checkbox"
      aria-label={label}
      aria-checked={selected}
      onPress={onSelect}
      style={styles.touchArea}
    >
      <View style={[styles.circle, selected ? styles.selected : styles.empty]}>
        {selected && <Ionicons name="checkmark" size={20} color="white" />}
      </View>
    </PressableFeedback>
  )
}

/**
 * The padding belongs to the pressable, so the area that reacts to touch is 64 wide although the
 * circle measures 32.
 */
const styles = StyleSheet.create({
  touchArea: { padding: 16 },
  circle: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  selected: { backgroundColor: classicColors.primary },
  empty: { borderWidth: 1, borderColor: classicColors['light-grey-2'] },
})

/*
 * Renders a column of pill-shaped buttons from an array of actions. The caller supplies both the
 * actions and the function that closes the surrounding modal, so the menu keeps no state.
 */
import { StyleSheet, View } from 'react-native'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { type IoniconName, Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

export type HelpMenuAction = {
  /**
   * Serves as the React key, so it must be unique within one menu.
   */
  id: string
  icon: IoniconName
  label: string
  onPress: () => void
}

/** A list of help options at the bottom of a modal. */
export function HelpMenu({ actions, close }: { actions: HelpMenuAction[]; close: () => void }) {
  return (
    <View style={styles.menu}>
      {actions.map(({ id, icon, label, onPress }) => (
        <PressableFeedback
          key={id}
          onPress={() => {
            // Closing comes first, so this call can't close a modal that the action itself opens.
            close()
            onPress()
          }}
          style={styles.action}
        >
          <Ionicons name={icon} size={20} />
          <StyledText style={styles.label}>{label}</StyledText>
        </PressableFeedback>
      ))}
    </View>
  )
}

/**
 * With `box-none`, the empty space above the buttons lets touches through to what lies behind.
 */
const styles = StyleSheet.create({
  menu: { flex: 1, justifyContent: 'flex-end', gap: 10, pointerEvents: 'box-none' },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderRadius: 9999,
    backgroundColor: classicColors.white,
  },
  label: { flex: 1 },
})

/*
 * Lays a button over the bottom edge of its parent, with a white gradient behind it. `shown`
 * drives the animation, the reachability and the disabled state together, so that they can't drift
 * apart.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { usePopIn } from '@/design/motion/usePopIn'
import { Button } from '@/design/press/Button'
import { elevation, grid, spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { CONTENT_WIDTH } from './contentWidth'

/** The "Continue" button. It appears above the end of the list when a language is selected. */
export function ContinueArea({ shown, onContinue }: { shown: boolean; onContinue: () => void }) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  const popIn = usePopIn(shown)
  // The area stays mounted while it is hidden, so being invisible isn't enough: the button must
  // also be disabled. `box-none` leaves the space beside the button to the list behind it.
  return (
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(!shown)}
      style={[styles.area, { paddingBottom: bottom + spacing[40] }, popIn]}
    >
      <LinearGradient colors={['rgba(255,255,255,0)', '#FFFFFF']} locations={[0, 0.4]} style={styles.fade} />
      <View style={styles.column}>
        <Button disabled={!shown} style={elevation.default} onPress={onContinue}>
          {t('common.continue')}
        </Button>
      </View>
    </Animated.View>
  )
}

/**
 * The gradient starts above the area and is fully white after 40% of its height. It ignores
 * touches, so the rows under it can still be dragged.
 */
const styles = StyleSheet.create({
  area: { position: 'absolute', left: 0, right: 0, bottom: 0, paddingHorizontal: grid.margin },
  /** Hides the rows behind the button. */
  fade: { position: 'absolute', left: 0, right: 0, top: -spacing[32], bottom: 0, pointerEvents: 'none' },
  column: { width: '100%', maxWidth: CONTENT_WIDTH, alignSelf: 'center' },
})

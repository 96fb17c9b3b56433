/*
 * Stacks the pills over the character, each in an animated layer that the caller styles. It keeps
 * no state and passes the remaining props on to the two components under their own names.
 */
import type { ComponentProps } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { BrimoCore } from './BrimoCore'
import { CanvasBrimoPills } from './CanvasBrimoPills'

type PillsProps = ComponentProps<typeof CanvasBrimoPills>

type Props = {
  /**
   * When false, only the pills are rendered, and their layer keeps its place and style.
   */
  renderCore?: boolean
  coreStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  /**
   * Comes from the character, so it is not called while `renderCore` is false.
   */
  onCoreViewReady?: () => void
  /** Sets the position and size of the pills. */
  pillStyle?: StyleProp<AnimatedStyle<ViewStyle>>
  pillClusterWidth: number
  pillMagnitudes?: PillsProps['magnitudes']
  pillsActive?: boolean
  pillsEnabled?: boolean
  pillMorphTo?: PillsProps['morphTo']
  pillMorphDuration?: number
  onPillCanvasReady?: () => void
}

/** The character, with the pills in front of it. */
export function BrimoCoreWithPills({ renderCore = true, coreStyle, pillStyle, ...props }: Props) {
  // Later siblings are drawn in front, so the pills must come second. Their layer ignores touches,
  // which therefore reach what lies behind it.
  return (
    <>
      {renderCore && (
        <Animated.View style={[StyleSheet.absoluteFill, coreStyle]}>
          <BrimoCore style={styles.fill} onViewReady={props.onCoreViewReady} />
        </Animated.View>
      )}
      <Animated.View style={[styles.pills, pillStyle]}>
        <CanvasBrimoPills
          clusterWidth={props.pillClusterWidth}
          magnitudes={props.pillMagnitudes}
          active={props.pillsActive}
          enabled={props.pillsEnabled}
          morphTo={props.pillMorphTo}
          morphDuration={props.pillMorphDuration}
          onReady={props.onPillCanvasReady}
        />
      </Animated.View>
    </>
  )
}

/**
 * The pill layer is absolute but has no offsets or size here, so `pillStyle` has to supply them.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  pills: { position: 'absolute', pointerEvents: 'none' },
})

import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { AnimatedStyle, SharedValue, WithSpringConfig } from 'react-native-reanimated'
import type { NavButtonProps } from '@/design/press/NavButton'
import type { ConversationApi } from '@/voice/ConversationApi'
import type { PillHeights } from '../../tutor/pillConstants'

type AnyStyle = StyleProp<AnimatedStyle<ViewStyle>>

/**
 * How the tutor is shown. "free": as pills or character, depending on the turn. "core-soon": as pills, while the
 * character is loaded behind them. "core": as the character. "header": as the character, in the header.
 */
export type StagePose = 'free' | 'core-soon' | 'core' | 'header'

/** Options that a screen can set for its conversation. */
export type StageOptions = {
  /** The conversation has fully opened. Nothing is rendered before that. */
  active: boolean
  /** The buttons in the header can be pressed. */
  interactive: boolean
  /** Progress of the opening animation, from 0 to 1. */
  conversationProgress?: SharedValue<number>
  /** Current step of the celebration after an objective was reached. */
  completePhase?: 'none' | 'morph' | 'celebration' | 'header-out'
  /** Called in the step "morph", when the tutor has become four still pills in the middle. */
  onPillsInMiddle?: () => void

  // Options for the header. The buttons for help, menu and word bank are shown if they have a callback. A back button
  // replaces them.
  header?: {
    buttonVariant?: NavButtonProps['variant']
    buttonStyle?: AnyStyle
  }
  onClose?: () => void
  onHelp?: () => void
  onMenuPress?: () => void
  onBackPress?: () => void
  onWordBankPress?: () => void
  closeHidden?: boolean
  helpHidden?: boolean

  // Options for the character:
  brimoBodyStyle?: AnyStyle
  /** Replaces the character. */
  center?: ReactNode
  centerStyle?: AnyStyle
  /** If false, the character is always shown, and never the pills. */
  turnHandoffEnabled?: boolean
  pose?: StagePose
  pillMorphToOverride?: PillHeights
  pillMorphDurationOverride?: number
  /** The spring with which the character moves from the header to the middle. */
  descendSpringOverride?: WithSpringConfig
  /** Position of the character: 0 in the middle of the stage, 1 where the home shows it. */
  bodyOffsetYProgress?: SharedValue<number>
  onCoreViewReady?: () => void
  /** Called whenever the character or the pills appear. */
  onBrimoBodyReady?: () => void

  enableTranscript?: boolean
  /** The tutor speaks the learner's native language, so the transcript offers no translations. */
  isInNativeLanguage?: boolean
  /** Hides the subtitles and the prompt, but not the character. */
  wordsHidden?: boolean
}

export type ChromeProps = StageOptions & {
  /** Contains no subtitles and no prompt if the screen has disabled them. */
  api: ConversationApi
}

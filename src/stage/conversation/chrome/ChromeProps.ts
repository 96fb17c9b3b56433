import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { AnimatedStyle, SharedValue, WithSpringConfig } from 'react-native-reanimated'
import type { NavButtonProps } from '@/design/NavButton'
import type { TopNavBarProps } from '@/design/TopNavBar'
import type { ConversationApi } from '@/voice/ConversationApi'
import type { PillHeights } from '../../tutor/pillConstants'

type AnyStyle = StyleProp<AnimatedStyle<ViewStyle>>

/**
 * How the owner holds the character. "free": it follows the turns. "core-soon": the pills, with the core drawn beneath,
 * ready to take over. "core": the animated core. "header": the core, in the header.
 */
export type StagePose = 'free' | 'core-soon' | 'core' | 'header'

/** What the owner of a conversation surface may set. */
export type StageOptions = {
  /** The conversation is settled on the stage; otherwise nothing is drawn. */
  active: boolean
  /** The header takes touches. */
  interactive: boolean
  /** The entrance of the conversation, from 0 to 1. */
  conversationProgress?: SharedValue<number>
  /** How far the animation that ends an objective has come. */
  completePhase?: 'none' | 'morph' | 'rive' | 'header-out'
  /** In "morph": the character stands in the body as four still pills. */
  onGathered?: () => void

  // Header. Help, menu and word bank show when they have something to do; back takes their place.
  header?: {
    background?: TopNavBarProps['background']
    barStyle?: TopNavBarProps['style']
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

  // Character
  brimoBodyStyle?: AnyStyle
  /** Drawn in place of the character. */
  center?: ReactNode
  centerStyle?: AnyStyle
  /** False: the animated core shows, whoever's turn it is. */
  turnHandoffEnabled?: boolean
  pose?: StagePose
  pillMorphToOverride?: PillHeights
  pillMorphDurationOverride?: number
  /** For the way back to the body. */
  descendSpringOverride?: WithSpringConfig
  /** 0 in the body, 1 in the place where the home shows the character. */
  bodyOffsetYProgress?: SharedValue<number>
  onCoreViewReady?: () => void
  /** The character can be seen; once for each time the stage becomes active. */
  onBrimoBodyReady?: () => void

  enableTranscript?: boolean
  /** Fades what is said, or is to be said, and leaves the character where it is. */
  wordsHidden?: boolean
}

export type ChromeProps = StageOptions & {
  /** Without the subtitles and the text to say that the owner doesn't want shown. */
  api: ConversationApi
}

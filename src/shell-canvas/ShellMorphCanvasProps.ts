import type { SharedValue } from 'react-native-reanimated'
import type { CustomIconName } from '@/design/icons/customIcons'
import type { ChainStep, ChapterIcon, ChapterViewModel } from './chapters'

export type Rect = { x: number; y: number; width: number; height: number }

/** From 0 to 1. The canvas only reads progress values and offsets. Its parent changes them. */
type Progress = SharedValue<number>
type Offset = SharedValue<number>

/** A chapter that the learner has completed or stopped. */
export type PastChapter = Pick<ChapterViewModel, 'id' | 'title' | 'icon' | 'status'>

export type ChapterDetail = {
  title: string
  description: string
  icon: ChapterIcon
  vocabCount: number
  phraseCount: number
}

/** All sizes and positions are in points, relative to the window. Shared values can change without a render. */
export type ShellMorphCanvasProps = {
  /** 0: compact chapter card. 1: History view, which fills the window. */
  historyProgress: Progress
  /** 0: card or History view. 1: view of one chapter. */
  chapterProgress?: Progress
  /** 0: compact practice card. 1: header of the practice. */
  practiceProgress?: Progress

  /** Scroll offsets of the History view, of the chapter view, and of the home's column. */
  scrollOffsetY?: Offset
  chapterScrollY?: Offset
  homeScrollOffset?: Offset
  /** Moves the compact cards down in tall windows, where the home's column is centred. */
  compactRectYOffset?: Offset
  /** Column of the content. Default: `grid.margin` on both sides. */
  contentLeft?: number
  contentWidth?: number

  /** The compact chapter card: its position, texts, icon and steps. */
  compactRect: Rect
  title: string
  subtitle: string
  /** Undefined while the chapter is loading. */
  objectiveTitle: string | undefined
  icon: CustomIconName
  chainSteps: ChainStep[]
  /** If set, the edge of the previous chapter's card is visible above the compact card. */
  previousTitle?: string
  nextChapter?: string
  historyChapters?: PastChapter[]

  /** The chapter view. Without `detailChainSteps`, it shows `chainSteps`. */
  chapterDetail?: ChapterDetail
  detailChainSteps?: ChainStep[]
  chapterShellShadow?: boolean
  /**
   * Row of a past chapter from which the chapter view grows, relative to the scrolled content. With a width of 0, the
   * chapter view grows from the card.
   */
  stackSourceRect?: SharedValue<Rect>
  stackSourceIndex?: SharedValue<number>

  /** The compact practice card. The subtitles appear below the title when the practice is open. */
  practiceCompactRect?: Rect
  practiceCompactTitle?: string
  practiceSubtitleLeft?: string
  practiceSubtitleRight?: string
  practiceSubtitleLeftActive?: boolean

  shellColor?: string
  /** Moves the card of the History view up by this distance. */
  cardTopOffset?: number
  goalsWidget?: { title: string }
  /** The active step pulses only while this is above 0.5. */
  pulseGate?: Progress
  /** The texts fade in at the start of this progress. */
  textVisibility?: Progress

  /** The canvas writes the top of the chapter's steps, which parents need for their touch targets. */
  chapterStepsTop?: Offset
}

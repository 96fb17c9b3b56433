import type { SharedValue } from 'react-native-reanimated'
import type { ChainStep, ChapterIcon } from './chapters'

export type Rect = { x: number; y: number; width: number; height: number }

/** From 0 to 1. The canvas only reads progress and scrolling: its host owns and animates them. */
type Progress = SharedValue<number>
type Offset = SharedValue<number>

/** One of the chapters that lie behind the learner. */
export type PastChapter = {
  id: string
  title: string
  icon: ChapterIcon
  status?: 'completed' | 'stopped'
  /** Stands above the title. */
  statusLabel: string
}

export type ChapterDetail = {
  title: string
  description: string
  icon: ChapterIcon
  vocabCount: number
  phraseCount: number
}

/** All measures are points in the window. What may change by the frame is a shared value, and causes no render. */
export type ShellMorphCanvasProps = {
  /** The compact chapter card grows into the History view, which fills the window. */
  historyProgress: Progress
  /** The History view turns into the view of one chapter. */
  chapterProgress?: Progress
  /** The practice card grows into the header of the practice. */
  practiceProgress?: Progress

  /** How far the host has scrolled the History view, a chapter, and the home column below the compact cards. */
  scrollOffsetY?: Offset
  chapterScrollY?: Offset
  homeScrollOffset?: Offset
  /** Moves the compact cards with a column that stands in the middle of a tall window. */
  compactRectYOffset?: Offset
  /** Column of the content; 24 from either side when absent. */
  contentLeft?: number
  contentWidth?: number

  /** The compact chapter card and what is written on it. */
  compactRect: Rect
  title: string
  subtitle: string
  objectiveTitle: string
  icon: ChapterIcon
  chainSteps: ChainStep[]
  /** The chain is filled up to this step in the compact card, and up to `fillEnd` in the History view. */
  fillStart?: number
  fillEnd?: number
  /** When given, the card of a chapter before peeks out behind the compact card. */
  previousTitle?: string
  nextChapter?: string
  historyChapters?: PastChapter[]

  /** The chapter view; without steps of its own it shows those of the card. */
  chapterDetail?: ChapterDetail
  detailChainSteps?: ChainStep[]
  detailFillStart?: number
  detailFillEnd?: number
  chapterBadgeVisible?: boolean
  chapterShellShadow?: boolean
  /** The past chapter out of whose row the chapter view grows, in the scrolled content; a width of 0 means the card. */
  stackSourceRect?: SharedValue<Rect>
  stackSourceIndex?: SharedValue<number>

  /** The compact practice card. The names of the two kinds of practice stand under the open header. */
  practiceCompactRect?: Rect
  practiceCompactTitle?: string
  practiceSubtitleLeft?: string
  practiceSubtitleRight?: string
  practiceSubtitleLeftActive?: boolean

  shellColor?: string
  /** The History view has neither title nor buttons. */
  historyChromeless?: boolean
  conversationHistoryEntryVisible?: boolean
  /** Draws the card of the History view higher by this much. */
  cardTopOffset?: number
  goalsWidget?: { title: string }
  /** The active step pulses only while this is above a half. */
  pulseGate?: Progress
  /** The texts fade in at the beginning of this progress. */
  textVisibility?: Progress

  /** Written by the canvas, for the host's touch targets: where the steps of the chapter view begin and end. */
  chapterStepsTop?: Offset
  chapterContentHeight?: Offset
  goalsWidgetTop?: Offset
}

/*
 * Feeds the shell canvas with fixed sample chapters and lets a finger drive its animations. Each
 * slider writes straight into a shared value that the canvas reads, so dragging needs no React
 * render. The switch is different: it sets the source rectangle and index as shared values, and
 * React state to exchange the chapter's details and steps. These three have to change together, or
 * the card would grow out of one chapter and show another.
 */
import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { type SharedValue, useSharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'
import type { ChainStep, StepStatus } from '@/shell-canvas/chapters'
import { cardTargets, pastChapterTarget } from '@/shell-canvas/geometry/targets'
import { ShellMorphCanvas } from '@/shell-canvas/ShellMorphCanvas'
import { DevSwitch } from './DevSwitch'

/** Position and size of the second past chapter in the history. */
const { top, height } = pastChapterTarget(cardTargets(114, 4, true), 1)
/**
 * Place 1 counts from zero and has to agree with the index in `switchSource` and with `past[1]`,
 * "Travel essentials". The width is fixed: 354 equals the canvas's `width - 48` in a window 402
 * wide.
 */
const ROW = { x: 24, y: top, width: 354, height }
/**
 * Goes with index -1, and together they mean that no past chapter is the source.
 */
const NO_ROW = { x: 0, y: 0, width: 0, height: 0 }

/** The home's canvas with sample chapters, and a slider for each of its animations. */
export function ShellPage() {
  const { width } = useWindowDimensions()
  const history = useSharedValue(0)
  const chapter = useSharedValue(0)
  const practice = useSharedValue(0)
  const scroll = useSharedValue(0)
  const source = useSharedValue(NO_ROW)
  const sourceIndex = useSharedValue(-1)
  const [isPastChapterOpen, setIsPastChapterOpen] = useState(false)
  // All three lines read the state from before the press. When it is false, the source becomes
  // `ROW`, the index 1 and the state true; the next press puts back `NO_ROW`, -1 and false.
  function switchSource() {
    source.set(isPastChapterOpen ? NO_ROW : ROW)
    sourceIndex.set(isPastChapterOpen ? -1 : 1)
    setIsPastChapterOpen(!isPastChapterOpen)
  }
  return (
    <View style={styles.page}>
      <ShellMorphCanvas
        historyProgress={history}
        chapterProgress={chapter}
        practiceProgress={practice}
        scrollOffsetY={scroll}
        stackSourceRect={source}
        stackSourceIndex={sourceIndex}
        compactRect={{ x: 24, y: 63, width: width - 48, height: 271 }}
        title="History"
        subtitle="In progress"
        objectiveTitle="Finding your way"
        icon="building"
        chainSteps={chain}
        previousTitle="At the café"
        nextChapter="A day at the market"
        historyChapters={past}
        chapterDetail={isPastChapterOpen ? { ...detail, title: 'Travel essentials', icon: 'travel' } : detail}
        detailChainSteps={isPastChapterOpen ? pastChain : undefined}
        practiceCompactRect={{ x: 24, y: 500, width: width - 48, height: 140 }}
        practiceCompactTitle="Practice"
        practiceSubtitleLeft="Vocab Coach"
        practiceSubtitleRight="Quick Review"
        practiceSubtitleLeftActive
      />
      <View style={styles.controls}>
        <DevSwitch label="from the second past chapter" on={isPastChapterOpen} onPress={switchSource} />
        <Slider label="history" value={history} />
        <Slider label="chapter" value={chapter} />
        <Slider label="practice" value={practice} />
        <Slider label="scroll" value={scroll} end={500} />
      </View>
    </View>
  )
}

/**
 * The place of a title in the object becomes its `objectiveId`, so "Ask for directions" gets 1.
 * Titles must differ within one object, since they are its keys.
 */
const steps = (titles: Record<string, StepStatus>): ChainStep[] =>
  Object.entries(titles).map(([title, status], objectiveId) => ({ title, status, objectiveId }))

const chain = steps({
  'Check in at a hotel': 'completed',
  'Ask for directions': 'active',
  'Take the bus': 'inactive',
  'Tell where you have been': 'inactive',
})
const pastChain = steps({ 'Greet somebody': 'completed', 'Order a coffee': 'completed', 'Pay the bill': 'completed' })

const past = [
  { id: '3', title: 'At the café', icon: 'food', status: 'completed' },
  { id: '2', title: 'Travel essentials', icon: 'travel', status: 'completed' },
  { id: '1', title: 'Small talk', icon: 'voiceMic', status: 'stopped' },
] as const satisfies object[]

/**
 * For the past chapter, the page replaces the title and icon and keeps the description and counts.
 */
const detail = {
  title: 'Finding your way',
  description: 'Ask for the way, and understand the answer.',
  icon: 'building',
  vocabCount: 12,
  phraseCount: 5,
} as const

function Slider({ label, value, end = 1 }: { label: string; value: SharedValue<number>; end?: number }) {
  const { width } = useWindowDimensions()
  // Maps the finger's place to 0 up to `end`: at x 195 in a window 390 wide, a slider gives 0.5,
  // and the scroll slider, with `end` 500, gives 250. The value isn't limited, so a finger that
  // leaves the window's width gives values outside the range.
  const pan = usePanGesture({ minDistance: 0, onUpdate: ({ x }) => value.set((end * x) / width) })
  return (
    <GestureDetector gesture={pan}>
      <View aria-label={label} style={styles.slider}>
        <AppText variant="bodyLabelS">{label}</AppText>
      </View>
    </GestureDetector>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FAF9F7' },
  controls: { position: 'absolute', bottom: 0, left: 0, right: 0, opacity: 0.4 },
  slider: { height: 20, justifyContent: 'center', backgroundColor: '#E8E8E8', borderWidth: 1, borderColor: '#B2B2B2' },
})

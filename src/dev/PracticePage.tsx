/*
 * Draws the practice card on the shell canvas and lays the practice chrome over it, with a switch
 * that begins a session. Canvas and chrome meet in shared state: the canvas reads the module's
 * `practiceProgress`, and the switch opens the practice shell's store.
 */
import { useWindowDimensions, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { ShellMorphCanvas } from '@/shell-canvas/ShellMorphCanvas'
import { PracticeMorphChrome } from '@/vocabulary/practice/PracticeMorphChrome'
import { beginSmartPracticeSession } from '@/vocabulary/practice/startPractice'
import { usePracticeSessionStore } from '@/vocabulary/practice/usePracticeSessionStore'
import { practiceProgress, usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { WordInfoProvider } from '@/words/WordInfoProvider'
import { DevSwitch } from './DevSwitch'

/** The canvas also draws the card of a chapter, which this page does not need. */
const EMPTY_CHAPTER = { title: '', subtitle: '', objectiveTitle: '', icon: 'travel' as const, chainSteps: [] }

/** Test page for developers: the vocabulary practice without the rest of the home. */
export function PracticePage() {
  const { width, height } = useWindowDimensions()
  const history = useSharedValue(0)
  const mode = usePracticeSessionStore((session) => session.mode)
  // Canvas and chrome get the same rectangle, so that the chrome starts from the card as drawn. In
  // a window 390 wide, the card is 342 wide, with 24 left at either side.
  const card = { x: 24, y: 480, width: width - 48, height: 140 }
  // The session comes first: the shell opens only if one has begun. `getState()` is enough here,
  // because the handler needs no subscription.
  const start = () => {
    if (beginSmartPracticeSession('developers')) usePracticeShellStore.getState().open()
  }
  return (
    <WordInfoProvider>
      <View style={{ width, height }}>
        <DevSwitch label="practise" onPress={start} />
        <ShellMorphCanvas
          historyProgress={history}
          practiceProgress={practiceProgress}
          compactRect={{ x: 24, y: 80, width: width - 48, height: 271 }}
          {...EMPTY_CHAPTER}
          practiceCompactRect={card}
          practiceCompactTitle="Practice"
          practiceSubtitleLeft="Vocab Coach"
          practiceSubtitleRight="Quick Review"
          practiceSubtitleLeftActive={mode === 'vocab_practice'}
        />
        <PracticeMorphChrome compactRect={card} />
      </View>
    </WordInfoProvider>
  )
}

import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { primitive, radius } from '@/design/tokens'
import { PracticeMorphChrome } from '@/vocabulary/practice/PracticeMorphChrome'
import { beginSmartPracticeSession } from '@/vocabulary/practice/startPractice'
import { practiceProgress, usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { WordInfoProvider } from '@/words/WordInfoProvider'
import { DevSwitch } from './DevSwitch'

const CARD = { x: 24, y: 360, height: 140 }

/** The practice over a plain blue card in the place of the home's canvas. */
export function PracticePage() {
  const { width, height } = useWindowDimensions()
  const card = useAnimatedStyle(() => {
    const left = 1 - practiceProgress.get()
    return {
      left: CARD.x * left,
      right: CARD.x * left,
      top: CARD.y * left,
      height: height + (CARD.height - height) * left,
      borderRadius: radius.medium * left,
    }
  })
  const start = () => {
    if (beginSmartPracticeSession('developers')) usePracticeShellStore.getState().open()
  }
  return (
    <WordInfoProvider>
      <View style={{ width, height }}>
        <DevSwitch label="practise" onPress={start} />
        <Animated.View style={[styles.card, card]} />
        <PracticeMorphChrome compactRect={CARD} />
      </View>
    </WordInfoProvider>
  )
}

const styles = StyleSheet.create({
  card: { position: 'absolute', pointerEvents: 'none', backgroundColor: primitive.brand.blue },
})

import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import { type SharedValue, useSharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { ShellMorphCanvas } from '@/shell-canvas/ShellMorphCanvas'

/** The home's canvas with made-up chapters, and a slider for each of its ways to change. */
export function ShellPage() {
  const { width } = useWindowDimensions()
  const history = useSharedValue(0)
  const practice = useSharedValue(0)
  const chapter = useSharedValue(0)
  return (
    <View style={styles.page}>
      <ShellMorphCanvas
        historyProgress={history}
        chapterProgress={chapter}
        practiceProgress={practice}
        compactRect={{ x: 24, y: 63, width: width - 48, height: 271 }}
        title="History"
        subtitle="In progress"
        objectiveTitle="Travel essentials"
        icon="travel"
        chainSteps={[]}
        practiceCompactRect={{ x: 24, y: 500, width: width - 48, height: 140 }}
        practiceCompactTitle="Practice"
        practiceSubtitleLeft="Vocab Coach"
        practiceSubtitleRight="Quick Review"
        practiceSubtitleLeftActive
      />
      <View style={styles.sliders}>
        <Slider label="history" value={history} />
        <Slider label="chapter" value={chapter} />
        <Slider label="practice" value={practice} />
      </View>
    </View>
  )
}

function Slider({ label, value }: { label: string; value: SharedValue<number> }) {
  const { width } = useWindowDimensions()
  const pan = usePanGesture({ minDistance: 0, onUpdate: ({ x }) => value.set(x / (width - 16)) })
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
  sliders: { position: 'absolute', bottom: 0, left: 8, right: 8 },
  slider: {
    height: 24,
    justifyContent: 'center',
    backgroundColor: '#E8E8E880',
    borderWidth: 1,
    borderColor: '#B2B2B2',
  },
})

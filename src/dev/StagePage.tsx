/*
 * Shows the tutor's core, its pills and the footer wave without a real conversation. Three
 * switches hold the state. Listening and paused go to the turn handoff, which decides whether core
 * or pills are seen, while listening and talking choose whose simulated voice is heard. The
 * volumes travel in shared values from a timer to the pills and the wave, so they change without
 * rendering the page.
 */
import { useEffect, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { type SharedValue, useSharedValue } from 'react-native-reanimated'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { BrimoFooterWave } from '@/stage/conversation/BrimoFooterWave'
import { useFooterBandHeight } from '@/stage/conversation/footerMetrics'
import { BrimoCoreWithPills } from '@/stage/tutor/BrimoCoreWithPills'
import { BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y } from '@/stage/tutor/pillConstants'
import { pillFrame } from '@/stage/tutor/teleportGeometry'
import { useBrimoCoverStage } from '@/stage/tutor/useBrimoCoverStage'
import { useBrimoTurnHandoff } from '@/stage/tutor/useBrimoTurnHandoff'
import type { BrimoMagnitudes } from '@/voice/tutor/useBrimoMagnitudes'
import { DevSwitch } from './DevSwitch'

/** Size of the character during a conversation, relative to its artboard. */
const CHARACTER_SCALE = 0.55

/** The tutor with simulated voices. Buttons change whose turn it is. */
export function TurnsPage() {
  const [listening, setListening] = useState(false)
  const [talking, setTalking] = useState(true)
  const [paused, setPaused] = useState(false)
  // Listening wins over talking: with both switches on, the learner's volume moves and the tutor's
  // stays at 0.
  const { magnitudes, learner } = useSimulatedVoices(talking && !listening, listening)
  const { width } = useWindowDimensions()
  const { onLayout, stageStyle, coverScale } = useBrimoCoverStage()
  // The conversation counts as settled from the start, and the talking switch doesn't come in
  // here, so it changes volumes but not the turn.
  const turn = useBrimoTurnHandoff({ conversationSettled: true, isListening: listening, isPaused: paused })
  // The core can be rendered before it is due, during `corePrewarm`. Until it is visible, and
  // while the pills are, it gets the preloading opacity instead of 1.
  const coreOpacity = turn.coreVisible && !turn.pillsVisible ? 1 : PRELOADING_OPACITY
  // The offset grows with the stage, like the pills' frame and cluster width, so that the pills
  // keep their place on the body at any window size.
  const pillsOffsetStyle = { transform: [{ translateY: BRIMO_PILL_BODY_TRANSLATE_Y * coverScale }] }
  return (
    <View style={{ flex: 1 }}>
      <View style={{ flexDirection: 'row', gap: 8, padding: 16, zIndex: 1 }}>
        <DevSwitch label="listening" on={listening} onPress={() => setListening(!listening)} />
        <DevSwitch label="talking" on={talking} onPress={() => setTalking(!talking)} />
        <DevSwitch label="paused" on={paused} onPress={() => setPaused(!paused)} />
      </View>
      <View onLayout={onLayout} style={{ position: 'absolute', inset: 0 }}>
        <View style={stageStyle}>
          <BrimoCoreWithPills
            renderCore={turn.corePrewarm || turn.coreVisible}
            coreStyle={{ opacity: coreOpacity, transform: [{ scale: CHARACTER_SCALE }] }}
            pillStyle={[pillFrame(coverScale), pillsOffsetStyle, { opacity: turn.pillsVisible ? 1 : 0 }]}
            pillClusterWidth={BRIMO_PILL_BBOX.width * coverScale}
            pillMagnitudes={magnitudes}
            pillsActive={turn.pillsActive}
            pillsEnabled={turn.pillsVisible}
            pillMorphTo={turn.pillMorphTo}
            pillMorphDuration={turn.pillMorphDuration}
          />
        </View>
      </View>
      <View style={{ position: 'absolute', bottom: 0 }}>
        <BrimoFooterWave
          width={width}
          height={useFooterBandHeight()}
          state={listening ? 'listening' : 'complete'}
          isRippling={listening}
          liveIntensity={learner}
        />
      </View>
    </View>
  )
}

/** Simulates the volume of the tutor's and the learner's speech. Updates it as often as real audio does. */
function useSimulatedVoices(tutorTalks: boolean, learnerTalks: boolean) {
  // The array is new at each render, but it holds the same four shared values. The timer can
  // therefore keep using the array it started with, and the effect doesn't depend on it.
  const magnitudes: BrimoMagnitudes = [useSharedValue(0), useSharedValue(0), useSharedValue(0), useSharedValue(0)]
  const learner = useSharedValue(0)
  useEffect(() => {
    const updateVolume = (value: SharedValue<number>, loudest: number, talks: boolean, place: number) => {
      // A quick wave that repeats about every 408 ms (130·π), inside a slow one of about 2.2 s
      // (700·π). `place` shifts the quick wave, so the bands don't move in step. With 0.8 and 0.5
      // the product is 0.4: 80 for a band, 0.4 for the learner.
      const syllable = Math.abs(Math.sin(Date.now() / 130 + place)) * Math.abs(Math.sin(Date.now() / 700))
      value.set(talks ? syllable * loudest : 0)
    }
    // A silent voice is written as 0 at each tick, so after a switch the old volume doesn't
    // remain.
    const timer = setInterval(() => {
      for (const [place, band] of magnitudes.entries()) updateVolume(band, 200, tutorTalks, place)
      updateVolume(learner, 1, learnerTalks, 0)
    }, 80)
    return () => clearInterval(timer)
  }, [tutorTalks, learnerTalks])
  return { magnitudes, learner }
}

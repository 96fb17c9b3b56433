/*
 * Shows the controls for conversation results with fixed sample values, apart from the fluency
 * score. That score is state, so a tap can show how `StatsWidget` responds to a change of value.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { StatCard } from '@/conversations/results/StatCard'
import { StatsWidget } from '@/conversations/results/StatsWidget'
import { CountIndicator } from '@/design/indicators/CountIndicator'
import { LabelIndicator } from '@/design/indicators/LabelIndicator'
import { GesturePressable } from '@/design/press/GesturePressable'
import { spacing } from '@/design/tokens'
import { Note, Section } from './Section'

/**
 * `as const` keeps the literal types. Without it, `flexDirection` would widen to `string`, which
 * the `style` prop of `View` does not accept.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[8] } as const

export function Results() {
  // A fraction from 0 to 1. `progress` takes it as it is, while `value` takes the rounded
  // percentage: 0.6 gives 60, and a tap gives 0.8 and 80. `Math.min` stops it at 1, so further
  // taps stay at 100.
  const [score, setScore] = useState(0.6)
  return (
    <Section title="Results">
      <View style={row}>
        <StatCard value="12" label="Vocab" iconName="bubbleCheck" />
        <StatCard value="02:05" label="Time" iconName="time" />
      </View>
      <GesturePressable aria-label="Raise the score" onPress={() => setScore(Math.min(1, score + 0.2))}>
        <Note>Tap here to raise the score</Note>
      </GesturePressable>
      <StatsWidget value={Math.round(score * 100)} label="Fluency" progress={score} />
      <View style={row}>
        <CountIndicator value={8} size="S" />
        <CountIndicator value={12} size="M" type="blue" />
        <CountIndicator value={25} />
        <LabelIndicator value={8} label="Vocab" />
        <LabelIndicator value={3} label="Phrases" type="blue" />
      </View>
    </Section>
  )
}

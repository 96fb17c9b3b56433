/*
 * Draws a test bench for animations, each with buttons for its inputs and a line of text that
 * lists what it reported. The page passes names and inputs to `Animation`, which filters them by
 * the page's address and hands the rest to `AnimationTester`. There, `AnimationView` delivers the
 * player through `onReady`, and the buttons act on that player.
 */
import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { toggled } from '@/core/toggled'
import { AnimationView } from '@/platform/drawing/AnimationView'
import type { AnimationPlayer } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'
import { DevSwitch } from './DevSwitch'

/**
 * Shows every animation with its inputs and the events that it reports. `/?dev=character&only=splash` shows only one.
 */
export function CharacterPage() {
  // Only `name` is checked against `animations`. The names of booleans and triggers are plain
  // strings, so a misspelt one still compiles.
  return (
    <ScrollView contentContainerStyle={{ padding: 24, gap: 24 }}>
      <Animation
        name="character"
        booleans={['listening', 'speaking', 'pause', 'transitioning']}
        triggers={['attention']}
      />
      <Animation name="objectiveStart" triggers={['startAnimation']} height={500} />
      <Animation name="splash" triggers={['startAnimation']} height={500} />
      <Animation name="mic" height={160} />
      <Animation name="notifications" height={120} />
      <Animation name="fireworks" height={110} />
      <Animation name="fireworksOnBlue" height={110} />
      <Animation name="streakFire" />
      <Animation name="streakCelebration" triggers={['start']} />
      <Animation name="onboardingGreeting" height={130} />
      <Animation name="objectiveComplete" triggers={['startAnimation', 'finishLoading']} height={500} />
    </ScrollView>
  )
}

type AnimationProps = { name: keyof typeof animations; booleans?: string[]; triggers?: string[]; height?: number }

/**
 * Read once, when the module loads. Where there is no `location`, the parameters are empty, `only`
 * is null and all animations are shown.
 */
const only = new URLSearchParams(globalThis.location?.search).get('only')

function Animation(props: AnimationProps) {
  // The filter is outside the tester, so an animation that is left out never mounts its view. With
  // `only=mic`, just that one is drawn; a name that matches none leaves the page empty.
  return (!only || only === props.name) && <AnimationTester {...props} />
}

function AnimationTester({ name, booleans = [], triggers = [], height = 220 }: AnimationProps) {
  const [player, setPlayer] = useState<AnimationPlayer>()
  // The names of the flags that are switched on, as tracked here rather than read from the player.
  // All start switched off.
  const [activeFlags, setActiveFlags] = useState<string[]>([])
  // Grows with each report and keeps duplicates, in order of arrival. The updater function below
  // keeps both of two reports that arrive before the next render.
  const [reports, setReports] = useState<string[]>([])
  const toggle = (flag: string) => {
    // `activeFlags` still holds the state before the tap, so a flag that is missing from it is
    // sent as true, and one that is in it as false.
    player?.setBoolean(flag, !activeFlags.includes(flag))
    setActiveFlags(toggled(activeFlags, flag))
  }
  return (
    <View testID={name}>
      <Text style={{ fontWeight: 'bold' }}>{name}</Text>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 8 }}>
        {booleans.map((flag) => (
          <DevSwitch key={flag} label={flag} on={activeFlags.includes(flag)} onPress={() => toggle(flag)} />
        ))}
        {triggers.map((trigger) => (
          <DevSwitch key={trigger} label={`${trigger}!`} onPress={() => player?.fire(trigger)} />
        ))}
      </View>
      <AnimationView
        file={animations[name]}
        onReady={setPlayer}
        onReport={(report) => setReports((all) => [...all, report])}
        style={{ height, backgroundColor: '#F5F2EC' }}
      />
      <Text>{player && ['ready', ...reports].join(' · ')}</Text>
    </View>
  )
}

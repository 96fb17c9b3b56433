/*
 * Plays a timed sequence for a streak that has just grown. One phase value drives it: timers
 * started on mount move it from still to igniting, counted and detailed, and rendering derives the
 * number, its colour, the details and the button from it. The flame's player arrives separately
 * through `onReady`, so a second effect waits for both the player and the phase. `onContinue` is
 * reachable only through the button of the last phase, so the learner cannot leave by it before
 * 2400 ms have passed.
 */
import streakSound from '@assets/audio/streak.wav'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeIn, FadeInDown, LinearTransition } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/motion/useTimers'
import { layoutStyles } from '@/design/tokens'
import { TEXT_SCALE } from '@/design/type'
import { AnimationView } from '@/platform/drawing/AnimationView'
import type { AnimationPlayer } from '@/platform/drawing/animationPlayer'
import { animations } from '@/platform/drawing/animations'
import { screenSize } from '@/platform/screens/screenSize'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { playLocalSoundEffect } from '@/voice/playback/localSounds'
import { BlueButton } from '../controls/BlueButton'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'
import { getStreakMessage } from './streakTexts'
import { WeeklyStreakProgress } from './WeeklyStreakProgress'

/**
 * Milliseconds counted from mounting, not from the previous phase. The three timers start
 * together, so igniting lasts 1400 - 400 = 1000 ms, and moving one start also changes the length
 * of the phase before it.
 */
const PHASE_STARTS_MS = { igniting: 400, counted: 1400, detailed: 2400 }
/**
 * Shared by the move of the flame and number and by the entrance of the button. The details begin
 * to fade in after 500 / 2 = 250 ms, while the flame and number are still making room for them.
 */
const MOVE_MS = 500

type StreakCelebrationProps = { newStreak: number; onContinue: () => void }

/** Shows the previous streak, lights the flame, counts up to the new streak, and then adds the details. */
export function StreakCelebration({ newStreak, onContinue }: StreakCelebrationProps) {
  // In browsers, a `layout` animation runs only if its view renders again, and the React Compiler would prevent that.
  'use no memo'
  const { t, nativeLanguage } = useLocalization()
  const [phase, setPhase] = useState<'still' | 'igniting' | 'counted' | 'detailed'>('still')
  const [flame, setFlame] = useState<AnimationPlayer>()
  const timers = useTimers()
  // An effect event, so that the mount effect can use `timers` without listing it as a dependency.
  // As a dependency, a new `timers` object would start the whole sequence again.
  const celebrate = useEffectEvent(() => {
    timers.after(PHASE_STARTS_MS.igniting, () => {
      setPhase('igniting')
      void playLocalSoundEffect(streakSound)
    })
    timers.after(PHASE_STARTS_MS.counted, () => {
      setPhase('counted')
      triggerHapticNotification('success')
    })
    timers.after(PHASE_STARTS_MS.detailed, () => setPhase('detailed'))
  })
  useEffect(() => celebrate(), [])
  // Reduced to a boolean so that the effect below does not run again when igniting becomes counted
  // or detailed. With `phase` itself as the dependency, the flame would get `start` three times.
  const isStill = phase === 'still'
  useEffect(() => {
    // The player can become ready before or after igniting begins. Whichever comes last makes the
    // effect run and fires `start`.
    if (!isStill) flame?.fire('start')
  }, [flame, isStill])

  // With a `newStreak` of 5, the screen shows a grey 4 for the first 1400 ms and then a black 5.
  const isCounted = phase === 'counted' || phase === 'detailed'
  return (
    <View style={layoutStyles.flex1}>
      <ConditionalScrollView contentContainerStyle={styles.screen}>
        <View style={styles.middle}>
          {/* The size must not change, because the animation would stretch the content. */}
          <Animated.View layout={LinearTransition.duration(MOVE_MS)} style={styles.middle}>
            <AnimationView file={animations.streakCelebration} onReady={setFlame} style={styles.flame} />
            <StyledText
              type="streak"
              color={isCounted ? 'black' : 'light-grey-2'}
              maxFontSizeMultiplier={1}
              style={styles.number}
            >
              {isCounted ? newStreak : newStreak - 1}
            </StyledText>
          </Animated.View>
          {phase === 'detailed' && (
            <Animated.View entering={FadeIn.delay(MOVE_MS / 2)} style={styles.details}>
              <StyledText role="heading" type="title">
                {t('progress.streak.dayStreak')}
              </StyledText>
              <View style={styles.week}>
                <WeeklyStreakProgress currentStreak={newStreak} />
              </View>
              <StyledText type="small" style={styles.message}>
                {getStreakMessage(newStreak, t, nativeLanguage)}
              </StyledText>
            </Animated.View>
          )}
        </View>
      </ConditionalScrollView>
      <View style={styles.footer}>
        {phase === 'detailed' && (
          <Animated.View entering={FadeInDown.duration(MOVE_MS)}>
            <BlueButton small onPress={onContinue}>
              {t('progress.streak.commit')}
            </BlueButton>
          </Animated.View>
        )}
      </View>
    </View>
  )
}

/**
 * Computed once, when the module loads, so the flame keeps its width if the window changes later.
 * On a screen with a height of 700, the limit is 700 * 0.18 = 126, divided by `TEXT_SCALE`. The
 * ratio of 5 / 7 makes the flame 1.4 times as high as it is wide.
 */
const styles = StyleSheet.create({
  screen: { flexGrow: 1, justifyContent: 'center', padding: 24, paddingBottom: 0 },
  middle: { alignItems: 'center' },
  // Smaller on low screens, to leave room for the texts.
  flame: { width: Math.min(scaledFontSize(150), (screenSize().height * 0.18) / TEXT_SCALE), aspectRatio: 5 / 7 },
  number: { lineHeight: scaledFontSize(110) },
  details: { alignItems: 'center', gap: 16 },
  week: { width: '100%', maxWidth: scaledFontSize(320) },
  message: { maxWidth: scaledFontSize(350), textAlign: 'center' },
  footer: { width: '100%', maxWidth: 528, alignSelf: 'center', padding: 24, paddingTop: 12 },
})

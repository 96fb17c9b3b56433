import { useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { ensureAnonSession } from '@/core/account/anonymousSession'
import { showAccount } from '@/core/account/loadAccount'
import { signInWithGoogle } from '@/core/account/signInWithGoogle'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { wait } from '@/core/waiting'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { colors } from '@/design/tokens'
import { useGoogleSignIn } from '@/handoff/useGoogleSignIn'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { StatusBar } from '@/platform/screens/StatusBar'
import { BrimoCore } from '@/stage/tutor/BrimoCore'
import { BrimoPills } from '@/stage/tutor/BrimoPills'
import { coreStyleForPills, usePillPositions } from '@/stage/tutor/usePillPositions'
import { showIdlePose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { IntroControls } from './IntroControls'
import { WelcomeBackSheet } from './WelcomeBackSheet'

const LANGUAGE_FROM_INTRO = '/new/onboarding/language?from=intro'

/** Time in which the tutor folds into its pills. */
const START_DELAY_MS = 100
/** If a sign-in takes longer than this, static pills replace the tutor. */
const HIDE_DELAY_MS = 200
/** Time in which the buttons disappear after a sign-in. */
const EXIT_MS = 280

/**
 * The first screen after the splash animation. New learners start here, and returning learners sign in. With
 * `fromLanguage`, the buttons don't animate in, because the language screen has already done that.
 */
export function OnboardingIntroScreen({ fromLanguage }: { fromLanguage: boolean }) {
  const router = useRouter()
  const { t } = useLocalization()
  const { start, cancelStart } = useStartOnboarding()
  const sheet = useRef<BottomSheetHandle>(null)
  const [isLeaving, setLeaving] = useState(false)
  const controls = useControlsMotion({ hasEntrance: !fromLanguage })

  const { isSubmitting, chooseAccount } = useGoogleSignIn({
    async onChosen(credential) {
      const user = await signInWithGoogle(credential)
      setLeaving(true)
      await sheet.current?.dismiss()
      if (!user) return router.replace(LANGUAGE_FROM_INTRO)
      controls.leave()
      await wait(EXIT_MS)
      showAccount(user)
    },
    onError: () => useToastStore.getState().showError('error.auth.signIn.message'),
  })
  const wasSubmitting = useDelayedValue(isSubmitting, HIDE_DELAY_MS)
  const isSignInSlow = isSubmitting && wasSubmitting

  function openSignIn() {
    cancelStart()
    sheet.current?.present()
  }

  useScreenViewedEvent('user_onboarding_step_viewed', { step: 0, step_name: 'intro', source: 'new_onboarding' })

  return (
    <View style={styles.screen}>
      <StatusBar style="dark" />
      <SpokenTitle>{t('common.appName')}</SpokenTitle>
      {/* The next screen starts with static pills, so show them before it opens. */}
      <IntroTutor isAwake={!isSignInSlow && !isLeaving} />
      <Animated.View pointerEvents={isLeaving ? 'none' : 'box-none'} style={[styles.controls, controls.style]}>
        {/* A late sign-in would interrupt the onboarding, so show that it is still running. */}
        <IntroControls onStart={isSubmitting ? openSignIn : start} onSignIn={openSignIn} />
      </Animated.View>
      <WelcomeBackSheet ref={sheet} submitting={isSubmitting} onSignIn={chooseAccount} />
    </View>
  )
}

/** `start` opens an anonymous session, then the language screen, unless `cancelStart` is called before. */
function useStartOnboarding() {
  const router = useRouter()
  const setTransitioning = useBrimoCoreStore((store) => store.setTransitioning)
  const isStarting = useRef(false)

  async function start() {
    if (isStarting.current) return
    isStarting.current = true
    setTransitioning(true)
    try {
      await ensureAnonSession()
      await wait(START_DELAY_MS)
      if (isStarting.current) router.replace(LANGUAGE_FROM_INTRO)
    } catch (error) {
      captureError('[onboarding/intro] ensureAnonSession failed', error)
      if (!isStarting.current) return
      cancelStart()
      useToastStore.getState().showError('error.auth.signIn.message')
    }
  }

  function cancelStart() {
    isStarting.current = false
    setTransitioning(false)
  }

  return { start, cancelStart }
}

/**
 * The tutor, at the position where the splash animation leaves it. First shows static pills, then the animated tutor,
 * which starts in exactly their shape.
 */
function IntroTutor({ isAwake }: { isAwake: boolean }) {
  const { body: pillsFrame } = usePillPositions()
  const [isTutorReady, setReady] = useState(false)
  const isTutorVisible = isAwake && isTutorReady

  // All screens share the tutor's pose. Reset what a conversation or `useStartOnboarding` has left.
  useEffect(() => {
    showIdlePose()
    useBrimoCoreStore.getState().setTransitioning(false)
  }, [])

  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <View style={[styles.pills, { left: pillsFrame.x, top: pillsFrame.y, opacity: isTutorVisible ? 0 : 1 }]}>
        <BrimoPills clusterWidth={pillsFrame.width} />
      </View>
      <BrimoCore
        style={[coreStyleForPills(pillsFrame), { opacity: isTutorVisible ? 1 : PRELOADING_OPACITY }]}
        onViewReady={() => setReady(true)}
      />
    </View>
  )
}

/** Animates the buttons: in when the screen opens, and out when a returning learner has signed in. */
function useControlsMotion({ hasEntrance }: { hasEntrance: boolean }) {
  const entranceProgress = useSharedValue(hasEntrance ? 0 : 1)
  const exitProgress = useSharedValue(0)
  useEffect(() => {
    entranceProgress.set(withTiming(1, { duration: 420, easing: Easing.out(Easing.cubic) }))
  }, [entranceProgress])
  const style = useAnimatedStyle(() => ({
    opacity: Math.max(0, entranceProgress.get() - exitProgress.get()),
    transform: [{ translateY: (1 - entranceProgress.get()) * 20 + exitProgress.get() * 32 }],
  }))
  return { style, leave: () => exitProgress.set(withTiming(1, { duration: 240, easing: Easing.out(Easing.cubic) })) }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.default },
  pills: { position: 'absolute' },
  controls: { position: 'absolute', left: 0, right: 0, bottom: 0 },
})

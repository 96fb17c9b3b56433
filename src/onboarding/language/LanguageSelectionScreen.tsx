/*
 * Connects the choice of a language with the animation that brings the tutor in from the intro.
 * `selected` drives both the list and the continue area, and reaches the onboarding store only
 * when the learner continues. The object from `useBrimoMorph` supplies the styles that fade the
 * parts of the screen, and its `goBack` delays leaving until the tutor has returned.
 */
import { useRouter } from 'expo-router'
import { type ComponentRef, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ensureAnonSession } from '@/core/account/anonymousSession'
import { forgetSignUp } from '@/core/account/unfinishedSignUp'
import { useAuth } from '@/core/account/useAuth'
import { clearOnboardingSelections, useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useToastStore } from '@/core/stores/useToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { TopNavBar } from '@/design/layout/TopNavBar'
import { NavButton } from '@/design/press/NavButton'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { fadeOutScreen } from '@/platform/screens/fadeOutScreen'
import { StatusBar } from '@/platform/screens/StatusBar'
import { useBackButton } from '@/platform/screens/useBackButton'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { IntroControls } from '../entry/IntroControls'
import { BrimoMorphLayer } from './BrimoMorphLayer'
import { ContinueArea } from './ContinueArea'
import { LanguageList } from './LanguageList'
import { useBrimoMorph } from './useBrimoMorph'

/**
 * The learner chooses the language to learn. When the screen opens, the tutor moves from its place on the intro into
 * the header.
 */
export function LanguageSelectionScreen({ fromIntro }: { fromIntro: boolean }) {
  const router = useRouter()
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  // The root view, so that `fadeOutScreen` gets the whole screen, including the tutor's layer and
  // the intro controls.
  const screen = useRef<ComponentRef<typeof View>>(null)
  const [selected, setSelected] = useState<string | null>(null)
  // `onReturned` runs only when the content's exit and the spring back to 0 have both finished; an
  // interrupted animation doesn't navigate.
  const morph = useBrimoMorph({ onReturned: () => router.replace('/new/onboarding/intro?from=language') })
  // Shares `goBack` with the button in the header. Further presses do nothing once the return has
  // begun.
  useBackButton(true, morph.goBack)

  useScreenViewedEvent('user_onboarding_step_viewed', { step: 1, step_name: 'language', source: 'new_onboarding' })

  async function handleContinue() {
    // Checked before anything is cleared, so a refusal leaves the earlier selections as they were.
    if (!requireVoiceSupport()) return
    if (!selected) return
    // Discard the results of an earlier conversation, which were about another language.
    clearOnboardingSelections()
    await forgetSignUp()
    // Written after both clean-up steps, so that neither can remove the new choice.
    useUserOnboardingData.getState().setSelectedLanguage(selected)
    try {
      // The intro has already opened a session, unless the learner has opened this URL directly.
      if (!useAuth.getState().session) await ensureAnonSession()
      // Reached only with a session. If opening one fails, the screen stays visible.
      fadeOutScreen(screen)
      router.navigate('/new/onboarding/conversation?initialPhase=microphone')
    } catch {
      // `selected` is kept, so pressing Continue again repeats the whole sequence.
      useToastStore.getState().showError('error.auth.signIn.message')
    }
  }

  // Later siblings are drawn on top, so the intro controls cover the content while they leave. At
  // a `travelProgress` of 0.3 they are half transparent and 20 pixels lower; from 0.6 they are
  // invisible.
  return (
    <View ref={screen} style={[styles.screen, { paddingTop: top }]}>
      <StatusBar style="dark" />
      <TopNavBar
        background="default"
        left={
          <Animated.View style={morph.backButtonStyle}>
            <NavButton icon="chevronLeft" onPress={morph.goBack} />
          </Animated.View>
        }
      />
      <Animated.View style={[styles.body, morph.contentStyle]}>
        <View style={styles.body}>
          <AppText role="heading" variant="headingL" style={[styles.title, textStyles.primary]}>
            {t('new.onboarding.language.title')}
          </AppText>
          <LanguageList selected={selected} onSelect={setSelected} />
          <ContinueArea shown={selected !== null} onContinue={handleContinue} />
        </View>
      </Animated.View>
      <BrimoMorphLayer morph={morph} />
      {fromIntro && (
        <Animated.View {...unreachableIf(true)} style={[styles.introControls, morph.introControlsStyle]}>
          <IntroControls />
        </Animated.View>
      )}
    </View>
  )
}

/**
 * `introControls` is positioned absolutely, so it takes no height from `body`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.default },
  body: { flex: 1 },
  title: {
    alignSelf: 'center',
    maxWidth: isTablet ? TABLET_COMPACT_WIDTH : 254,
    marginTop: spacing[24],
    textAlign: 'center',
  },
  introControls: { position: 'absolute', left: 0, right: 0, bottom: 0 },
})

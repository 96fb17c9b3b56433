/*
 * Collects what the home shows about the learner from the account, plan, language and streak
 * stores, and turns it into texts, two pills and a fade style. `useHomeData` calls a small hook
 * for each part and returns one flat object, so a change in a store that it reads renders the home
 * again. Missing data gets a fallback here, so the views needn't check for it.
 */
import { useRouter } from 'expo-router'
import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { activeObjective, usePlanStore } from '@/core/stores/usePlanStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { getLanguageConfig, getTargetLanguages } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { FlagIndicator } from '@/design/icons/FlagIndicator'
import { StreakIcon } from '@/design/icons/StreakIcon'
import {
  selectReturningUserSignInRevealActive,
  useOnboardingHomeHandoffStore,
} from '@/handoff/useOnboardingHomeHandoffStore'
import { useStreakLabel } from '@/progress/streak/useStreakTexts'
import { getPlanDisplay } from './getPlanDisplay'
import type { HomeNavPill } from './nav-bar/HomeNavBar'

const OBJECTIVE_CARD_FADE_MS = 280

export type HomeData = ReturnType<typeof useHomeData>

/** The learner's data and plan, as the home shows them. */
export function useHomeData({ onFlagPress }: { onFlagPress: () => void }) {
  const { user } = useAuth()
  const planState = usePlanStore()
  const objective = activeObjective(planState)
  return {
    displayName: user?.display_name?.trim() ?? '',
    activeChapter: planState.plan?.active_chapter,
    activeObjective: objective,
    ...getPlanDisplay(planState, !!objective),
    objectiveCardFadeStyle: useObjectiveCardFade(!!objective),
    leftPill: useLevelPill(onFlagPress),
    rightPill: useStreakPill(),
  }
}

/** Fades the card in when there is an objective. When a returning learner signs in, it appears at once. */
function useObjectiveCardFade(hasObjective: boolean) {
  const isSigningIn = useOnboardingHomeHandoffStore(selectReturningUserSignInRevealActive)
  const opacity = useSharedValue(0)
  // With both flags true the opacity jumps to 1. When `isSigningIn` turns false later, the timing
  // runs from 1 to 1 and nothing moves. Without an objective the card fades to 0, also during a
  // sign-in.
  useEffect(() => {
    if (isSigningIn && hasObjective) opacity.set(1)
    else opacity.set(withTiming(hasObjective ? 1 : 0, { duration: OBJECTIVE_CARD_FADE_MS }))
  }, [isSigningIn, hasObjective, opacity])
  return useAnimatedStyle(() => ({ opacity: opacity.get() }))
}

function useLevelPill(onPress: () => void): HomeNavPill {
  const { getLocalizedLanguageName } = useLocalization()
  const active = useUserActiveLanguage()
  // Falls back to the first target language when none is active or the active one has no config.
  // Without an active language the label is "L1".
  const language = (active && getLanguageConfig(active.language)) ?? getTargetLanguages()[0]
  const label = `L${active?.level ?? 1}`
  return {
    label,
    accessibilityLabel: `${getLocalizedLanguageName(language?.name ?? '')} ${label}`.trim(),
    icon: <FlagIndicator size={32} iconSvg={language?.icon_svg} language={language?.name ?? ''} />,
    onPress,
  }
}

function useStreakPill(): HomeNavPill {
  const streakLabel = useStreakLabel()
  const router = useRouter()
  const streak = useUserStreakStore((store) => store.streak)
  // `??` keeps a streak of 0 as "0", and only a missing one becomes "–". The spoken label then
  // leaves the number out, and `trim` removes the space that stood after it.
  return {
    label: String(streak ?? '–'),
    accessibilityLabel: `${streak ?? ''} ${streakLabel(streak ?? 0)}`.trim(),
    icon: <StreakIcon size={32} />,
    onPress: () => router.navigate('/new/streak'),
  }
}

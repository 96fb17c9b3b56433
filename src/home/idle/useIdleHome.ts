/*
 * Combines the plan's state, the selected slide and the nudge into what the idle card renders. A
 * press on a slide goes through `startTalk` to the nudge, which runs the start at once or holds it
 * until the animation ends. Meanwhile `isStarting` disables both buttons and drives the flip of
 * their label. The slide index also determines the tutor's pose and restarts the nudge's interval.
 */
import { useIsFocused } from 'expo-router'
import { useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsSheetOpen } from '@/design/layout/useIsUppermost'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { usePracticeStartIntentStore } from '@/vocabulary/practice/usePracticeStartIntentStore'
import type { HomeData } from '../useHomeData'
import type { HomeCarouselSlide } from './HomeOverlayCarousel'
import { useAttentionNudge } from './useAttentionNudge'
import { useIdlePose } from './useIdlePose'

const START_FLIP = { duration: 280 }
/**
 * Both indexes must match the order of `slides` below.
 */
const OBJECTIVE_SLIDE = 0
const CHAT_SLIDE = 1

type Options = {
  data: HomeData
  /** True during a conversation or a handoff. */
  occupied: boolean
  onStartObjective: () => void
  onStartChat: () => void
}

/** State of the home between conversations: the cards that can be started, and the tutor's pose. */
export function useIdleHome({ data, occupied, onStartObjective, onStartChat }: Options) {
  const { t } = useLocalization()
  const isFocused = useIsFocused()
  const [slideIndex, setSlideIndex] = useState(OBJECTIVE_SLIDE)
  // When another screen requests a practice, select the objective's slide. The home shows it after the practice.
  const practiceRequested = usePracticeStartIntentStore(({ pending }) => pending)
  // Setting state during rendering makes React render again before it shows the old slide. The
  // comparison with the index prevents an endless loop.
  if (practiceRequested && slideIndex !== OBJECTIVE_SLIDE) setSlideIndex(OBJECTIVE_SLIDE)
  const isPractising = usePracticeShellStore(({ phase }) => phase !== 'closed')
  // The hook must stay on the left of `||`. On the right, it would be skipped during a practice,
  // which changes the order of hooks.
  const isCovered = useIsSheetOpen() || isPractising
  const idle = isFocused && !occupied
  // Suppressed during a conversation, so that a change in the plan doesn't replace the card then.
  const recovery = occupied ? undefined : data.planRecoveryVariant
  const isPlanLoading = !occupied && data.planLoadingVisible
  const showsSlides = !data.planLoadingVisible && !recovery

  useIdlePose({ idle, subject: getIdleSubject(data, recovery, slideIndex) })
  // Stricter than the pose's condition: a sheet or a practice over the home leaves the pose alone,
  // but cancels a running nudge together with a start that waits for it.
  const nudge = useAttentionNudge({
    idle: idle && !isCovered && showsSlides,
    slideIndex,
    occupied,
  })
  const startFlip = useSwitchProgress(nudge.isStarting, START_FLIP)

  // Checks voice support at the press, so a start that can't work is never queued.
  const startTalk = (start: () => void) => {
    if (requireVoiceSupport()) nudge.startAfterNudge(start)
  }
  // `isStarting` covers the wait for the nudge, when `occupied` can still be false. A second press
  // would replace the pending start.
  const startDisabled = occupied || nudge.isStarting
  const slides: HomeCarouselSlide[] = [
    {
      id: 'objective',
      meta: data.activeChapter?.title ?? '',
      title: data.activeObjective?.title ?? '',
      onStartPress: () => startTalk(onStartObjective),
      startDisabled,
    },
    {
      id: 'chat',
      meta: t('new.chat.slide.meta'),
      title: t('new.chat.slide.title'),
      onStartPress: () => startTalk(onStartChat),
      startDisabled,
    },
  ]
  return {
    recovery,
    isPlanLoading,
    slides,
    slideIndex,
    setSlideIndex,
    startFlip,
    coreOffsetY: nudge.offsetY,
    interactive: !occupied && !data.planLoadingVisible,
  }
}

/**
 * The plan's state outranks the slide. With slides showing, a swipe from index 0 to 1 changes the
 * subject to "chat", and `useIdlePose` then makes the tutor listen.
 */
function getIdleSubject({ planLoadingVisible }: Options['data'], recovery: string | undefined, slideIndex: number) {
  if (planLoadingVisible) return 'plan-loading'
  if (recovery) return 'plan-recovery'
  return slideIndex === CHAT_SLIDE ? 'chat' : 'objective'
}

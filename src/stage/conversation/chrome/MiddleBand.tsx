import { StyleSheet, View } from 'react-native'
import {
  GestureDetector,
  useCompetingGestures,
  useLongPressGesture,
  usePanGesture,
  useTapGesture,
} from 'react-native-gesture-handler'
import Animated, { FadeInDown, FadeOutUp } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { isSwipe, VERTICAL_SWIPE_START } from '@/design/press/swipe'
import { AppText } from '@/design/text/AppText'
import { grid, spacing, textStyles } from '@/design/tokens'
import { isSecondTap } from '@/platform/touch/doubleTap'
import { dragAreaStyle } from '@/platform/touch/dragAreaStyle'
import type { ChromeProps } from './ChromeProps'
import { bodyPillsBottom, type StageGeometry } from './poses'

const HOLD_TO_PAUSE_MS = 500
const CAPTION_MS = 220
const CAPTION_FADE = { transitionProperty: 'opacity', transitionDuration: CAPTION_MS } as const
/** Free space above and below the band, as a fraction of the stage's height. */
const MARGIN = 0.2
/**
 * Distance from the still pills to the caption, in artboard units. On tablets, the loudest voice extends the pills
 * this far.
 */
const CAPTION_GAP = 128

type Props = {
  chrome: ChromeProps
  paused: boolean
  transcriptOpen: boolean
  stage: Pick<StageGeometry, 'coverScale' | 'viewportHeight'>
}

/** The middle of the stage: tap to interrupt the tutor, hold to pause it, swipe to open or close the subtitles. */
export function MiddleBand({ chrome, paused, transcriptOpen, stage }: Props) {
  const { api, pose, completePhase = 'none' } = chrome
  const { status, subtitlesOpen } = api
  const { t } = useLocalization()
  const tutorResponds = status === 'AI_RESPONDING'
  const interruptEnabled = tutorResponds && !transcriptOpen
  const swipeEnabled = (tutorResponds || subtitlesOpen) && !transcriptOpen
  // While the tutor is paused, the subtitles are hidden and the caption says how to continue.
  const subtitlesShown = subtitlesOpen && !paused
  // While the tutor is kept in the header, bubbles or a topic take the caption's place.
  const captionShown = interruptEnabled && !subtitlesShown && pose !== 'header' && completePhase === 'none'
  const caption = t(paused ? 'new.conversation.tapToResume' : 'new.conversation.tapToInterruptHoldToPause')

  const hold = useLongPressGesture({
    disableReanimated: true,
    enabled: interruptEnabled,
    minDuration: HOLD_TO_PAUSE_MS,
    onActivate: () => api.pauseResponse(),
  })
  const swipe = usePanGesture({
    disableReanimated: true,
    enabled: swipeEnabled,
    activeOffsetY: VERTICAL_SWIPE_START,
    onDeactivate: (event) => {
      if (isSwipe.up(event) && !subtitlesOpen) api.openSubtitles()
      else if (isSwipe.down(event) && subtitlesOpen) api.closeSubtitles()
    },
  })
  const tap = useTapGesture({
    disableReanimated: true,
    enabled: interruptEnabled,
    onActivate: () => isSecondTap() || api.handleInterruptTap(),
  })

  return (
    <GestureDetector gesture={useCompetingGestures(hold, swipe, tap)}>
      <View
        accessible={interruptEnabled}
        role={interruptEnabled ? 'button' : undefined}
        aria-label={interruptEnabled ? caption : undefined}
        pointerEvents={interruptEnabled || swipeEnabled ? 'auto' : 'none'}
        style={styles.band}
      >
        <Animated.View
          aria-hidden
          pointerEvents="none"
          style={[styles.caption, CAPTION_FADE, { top: captionTop(stage), opacity: captionShown ? 1 : 0 }]}
        >
          <Animated.View
            key={caption}
            entering={FadeInDown.duration(CAPTION_MS)}
            exiting={FadeOutUp.duration(CAPTION_MS)}
            style={styles.captionText}
          >
            <AppText variant="bodyLabelM" style={[textStyles.secondary, textStyles.centered]}>
              {caption}
            </AppText>
          </Animated.View>
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

/** Returns the caption's distance from the top of the band, in pixels. */
const captionTop = (stage: Props['stage']) =>
  bodyPillsBottom(stage) + Math.max(spacing[64], CAPTION_GAP * stage.coverScale) - MARGIN * stage.viewportHeight

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: `${MARGIN * 100}%`,
    bottom: `${MARGIN * 100}%`,
    left: 0,
    right: 0,
    zIndex: 3,
    ...dragAreaStyle,
  },
  caption: {
    position: 'absolute',
    left: 0,
    right: 0,
  },
  captionText: { position: 'absolute', left: grid.margin, right: grid.margin },
})

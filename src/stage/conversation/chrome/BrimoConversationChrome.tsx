/*
 * Lays out the layers of an active conversation and decides whether the tutor belongs in the
 * middle or in the header. State from the pause, turn, transcript and close hooks goes into
 * `headerMorphTarget`, and `useHeaderMorph` turns the target into the shared values that
 * `Character` and `PromptSlot` follow. A parent starts closing through the ref, and
 * `close.onDescended` links the header movement to that process. The hooks also run while the
 * conversation is inactive, but then nothing is rendered.
 */
import { type Ref, useEffect, useEffectEvent, useImperativeHandle } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { useTranscriptMorph } from '../../transcript/useTranscriptMorph'
import { BRIMO_PILL_SETTLE_MS } from '../../tutor/pillConstants'
import { useBrimoCoverStage } from '../../tutor/useBrimoCoverStage'
import { useBrimoTurnHandoff } from '../../tutor/useBrimoTurnHandoff'
import { Character } from './Character'
import type { ChromeProps } from './ChromeProps'
import { ConversationHeader } from './ConversationHeader'
import { headerMorphTarget } from './headerMorphTarget'
import { MiddleBand } from './MiddleBand'
import { PromptSlot } from './PromptSlot'
import { TranscriptFooter } from './TranscriptFooter'
import { TranscriptLayers } from './TranscriptLayers'
import { type CloseDone, type CloseOptions, useCloseHandoff } from './useCloseHandoff'
import { useHeaderMorph } from './useHeaderMorph'

export type ChromeHandle = {
  /** Moves the character to its position on the home, then calls `done`. */
  closeFromConversation: (done: CloseDone, options?: CloseOptions) => void
  /** Returns true if the character is in the header or moving there. */
  isMorphedToHeader: () => boolean
}

export function BrimoConversationChrome({ ref, ...chrome }: ChromeProps & { ref?: Ref<ChromeHandle> }) {
  const { api, active, enableTranscript = true, pose = 'free', completePhase = 'none' } = chrome
  const { status } = api
  const { t } = useLocalization()
  const paused = useBrimoCoreStore((store) => store.paused)
  const transcript = useTranscriptMorph()
  const stage = useBrimoCoverStage()
  // Has to come before the turn handoff and the header morph, because both take values from it.
  const close = useCloseHandoff({ active, coverScale: stage.coverScale, bodyOffsetY: chrome.bodyOffsetYProgress })
  const turn = useBrimoTurnHandoff({
    isListening: status === 'LISTENING',
    conversationSettled: active,
    enabled: chrome.turnHandoffEnabled,
    isClosing: close.closing,
    isPaused: paused,
    isReconnecting: status === 'RECONNECTING' || status === 'CONNECT_FAILED',
    isParked: status === 'PARKED',
    isOver: completePhase !== 'none',
  })

  // Closing hides the prompt at once, even if the status is still "LISTENING". A prompt text that
  // is empty counts as none.
  const promptShown = active && status === 'LISTENING' && Boolean(api.speakPromptText) && !close.closing
  const target = headerMorphTarget({
    paused,
    closing: close.closing,
    isOnlyCoreVisible: turn.coreVisible && !turn.pillsVisible,
    promptShown,
    transcriptOpen: transcript.open,
    // Before the conversation is active, `StartScene` shows the tutor in the middle. It must not be in the header as
    // well.
    subtitlesOpen: active && api.subtitlesOpen,
    isHeldInHeader: pose === 'header',
  })
  // Describes the goal and not the current position, so it is already true while the character is
  // still on its way up.
  const isInHeader = target !== 'middle'
  const headerMorph = useHeaderMorph({
    target,
    active,
    startsInHeader: pose === 'header',
    bodyOffsetY: chrome.bodyOffsetYProgress,
    descendSpring: chrome.descendSpringOverride,
    onDescended: close.onDescended,
  })

  // Without a dependency list the handle is renewed after every render, so its functions see the
  // current `active` and `isInHeader`.
  useImperativeHandle(ref, () => ({
    // An inactive conversation shows no character that could move, so `done` is called
    // immediately, before this function returns.
    closeFromConversation: (done, options) =>
      active ? close.start({ isInHeader, done, ...options }) : done({ hasMoved: false }),
    isMorphedToHeader: () => isInHeader,
  }))
  useCloseTranscript(active && enableTranscript, close.closing, transcript.closeImmediate)
  // `settledIn` is used because `target` says "middle" as soon as the descent begins. The
  // character must also be gone: while it and the pills are both visible, nothing is reported.
  useReportPillsInMiddle(chrome, headerMorph.settledIn === 'middle' && turn.pillsVisible && !turn.coreVisible)

  // Must stay below all hooks, since React needs the same hooks in each render. It also lets the
  // transcript still be closed when `active` becomes false.
  if (!active) return null
  return (
    <>
      <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.root]}>
        {enableTranscript && <SpokenTitle>{t('new.conversation.history.fallback.title')}</SpokenTitle>}
        {enableTranscript && <TranscriptLayers chrome={chrome} overshootSettle={headerMorph.settle} />}
        <Character chrome={chrome} paused={paused} stage={stage} turn={turn} headerMorph={headerMorph} close={close} />
        <PromptSlot
          chrome={chrome}
          promptShown={promptShown}
          settledInHeader={headerMorph.settledIn === 'header'}
          touchable={promptShown && isInHeader}
          transcriptOpen={transcript.open}
          progress={headerMorph.morph}
          transcriptProgress={transcript.progress}
        />
        <MiddleBand chrome={chrome} paused={paused} transcriptOpen={transcript.open} stage={stage} />
        {enableTranscript && <TranscriptFooter chrome={chrome} />}
      </View>
      <ConversationHeader chrome={chrome} />
    </>
  )
}

/** Closes the transcript when the conversation closes or has none. */
function useCloseTranscript(hasTranscript: boolean, closing: boolean, closeTranscript: () => void) {
  // Also runs on mount, so a conversation that starts inactive or without a transcript closes it
  // right away.
  useEffect(() => {
    if (closing || !hasTranscript) closeTranscript()
  }, [closing, hasTranscript, closeTranscript])
}

/** Calls `onPillsInMiddle` when the tutor has become four still pills in the middle, with which the celebration begins. */
function useReportPillsInMiddle({ completePhase, onPillsInMiddle }: ChromeProps, arePillsInMiddle: boolean) {
  const areSettling = completePhase === 'morph' && arePillsInMiddle
  // The last condition makes the result false in the same render in which the pills stop being in
  // place, whatever the delayed value still holds.
  const haveSettled = useDelayedValue(areSettling, BRIMO_PILL_SETTLE_MS, { first: false }) && areSettling
  // Reads the latest callback without being a dependency, so a new function from the parent does
  // not cause a second report.
  const report = useEffectEvent(() => onPillsInMiddle?.())
  useEffect(() => {
    if (haveSettled) report()
  }, [haveSettled])
}

/**
 * The header is a sibling with `zIndex` 10, so its buttons stay in front of everything in this
 * layer.
 */
const styles = StyleSheet.create({
  root: { zIndex: 4, ...clippedStyle },
})

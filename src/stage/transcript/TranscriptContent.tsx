/*
 * Shows the conversation's messages as a scrolling list, or a placeholder while there are none.
 * Messages come from the live store through `useShownMessages`, which holds them still while the
 * transcript opens or closes. The phase of that movement also decides when the list scrolls to its
 * end and whether a new row animates in.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, FadeInDown, type SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Voice } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { colors, grid, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { type LiveTranscriptMessage, useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { useFooterBandHeight } from '../conversation/footerMetrics'
import { TranscriptMessageRow } from './TranscriptMessageRow'
import { useBodySlide } from './useBodySlide'
import { useReportMessage } from './useReportMessage'
import { type TranscriptPhase, useTranscriptMorphStore } from './useTranscriptMorph'

/**
 * Created once for the module, so that renders share one animation object.
 */
const MESSAGE_ENTERING = FadeInDown.duration(320).easing(Easing.bezier(0.46, 0.03, 0.52, 0.96))

type Props = {
  progress: SharedValue<number>
  language?: string
  voice?: Voice
  onCancelOngoingResponse?: () => void
}

/** The list of everything that was said in this conversation. */
export function TranscriptContent({ progress, ...row }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const footerHeight = useFooterBandHeight()
  const phase = useTranscriptMorphStore((store) => store.phase)
  const context = useLiveTranscriptStore((store) => store.context)
  const report = useReportMessage(context?.conversationId, context?.mode)
  const messages = useShownMessages()
  const list = useRef<FlashListRef<LiveTranscriptMessage>>(null)
  const bodyStyle = useBodySlide(progress, phase)
  // Undefined for an empty list, which selects the placeholder below.
  const newest = messages.at(-1)

  // Scroll to the end even while the transcript is closed, so that the last messages are laid out before it opens.
  useEffect(() => {
    // Nothing is lost by skipping a moving phase: `phase` is a dependency, so the effect runs
    // again when the movement ends.
    if (isMoving(phase) || !newest) return
    // Waits a frame, so that the list can take in the new text first. If more text arrives before
    // that, the cleanup cancels this scroll and the next run replaces it. The scroll is animated
    // while the transcript is open and jumps otherwise.
    const frame = requestAnimationFrame(() => list.current?.scrollToEnd({ animated: phase === 'open' }))
    return () => cancelAnimationFrame(frame)
  }, [phase, newest?.id, newest?.text])

  // The gradient comes last, so it is drawn over the list, and it lets touches through. Its height
  // equals the list's top padding, so the first message starts just below it when scrolled to the
  // top.
  return (
    <View testID="transcript" style={[StyleSheet.absoluteFill, styles.sheet]}>
      <Animated.View style={[StyleSheet.absoluteFill, bodyStyle]}>
        {newest ? (
          <View style={[styles.list, isTablet && tabletStyles.contentColumn]}>
            <FlashList
              ref={list}
              data={messages}
              keyExtractor={({ id }) => id}
              getItemType={({ role }) => role}
              showsVerticalScrollIndicator={false}
              contentContainerStyle={{
                paddingTop: insets.top + spacing[80],
                paddingBottom: footerHeight + spacing[24],
                paddingHorizontal: grid.margin,
              }}
              renderItem={({ item }) => (
                <TranscriptMessageRow
                  {...row}
                  key={item.id} // a recycled row would keep the loading and playing state of another message
                  message={item}
                  onReport={report}
                  entering={phase === 'open' && item === newest ? MESSAGE_ENTERING : undefined}
                />
              )}
            />
          </View>
        ) : (
          <AppText variant="bodyTextL" style={[styles.empty, textStyles.secondary, { paddingTop: insets.top + 80 }]}>
            {t('new.conversation.liveTranscript.empty')}
          </AppText>
        )}
      </Animated.View>
      <LinearGradient
        pointerEvents="none"
        colors={[colors.background.subtle, 'rgba(250, 249, 247, 0)']}
        locations={[0.6, 1]}
        style={[styles.fade, { height: insets.top + spacing[80] }]}
      />
    </View>
  )
}

const isMoving = (phase: TranscriptPhase) => phase === 'opening' || phase === 'closing'

/**
 * Returns the messages. They do not change while the transcript opens or closes, because a new layout would make the
 * animation stutter.
 */
function useShownMessages() {
  const messages = useLiveTranscriptStore((store) => store.messages)
  // Selects a boolean, so a change from "open" to another phase that is not moving causes no
  // render through this hook.
  const isFrozen = useTranscriptMorphStore(({ phase }) => isMoving(phase))
  const [frozenMessages, setFrozenMessages] = useState(messages)
  // Setting state during render makes React render again at once. The comparison stops this after
  // one extra pass. While frozen, the old copy stays: a message that arrives during "opening"
  // appears when the phase becomes "open".
  if (!isFrozen && frozenMessages !== messages) setFrozenMessages(messages)
  // Leave out turns whose text has not arrived yet.
  return (isFrozen ? frozenMessages : messages).filter(({ text, isFinal }) => text !== '' || isFinal)
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.background.subtle },
  list: { flex: 1 },
  empty: { textAlign: 'center', paddingHorizontal: spacing[40] },
  fade: { position: 'absolute', top: 0, left: 0, right: 0 },
})

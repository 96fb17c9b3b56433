/*
 * Renders the topic choice of a chat, with all its state and actions coming from `topics`. A
 * choice in the sheet leads to the card, and the card starts the practice. The veil and the card
 * stay mounted and react to `step`, so they can fade in both directions.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ChatTopicPreviewCard } from '@/conversations/topic/ChatTopicPreviewCard'
import { ChatTopicsSheet } from '@/conversations/topic/ChatTopicsSheet'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { colors, spacing } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { TOPIC_CARD_FADE_MS, type TopicChoice } from './useTopicChoice'

/** The sheet with topics for a lesson or a roleplay, and the card of the selected topic. */
export function ChatTopics({ topics }: { topics: TopicChoice }) {
  const { step, sheet, topic } = topics
  const { top } = useSafeAreaInsets()
  const isLow = useIsLowWindow()
  // Already false in the step 'leaving', so the card fades out and becomes unreachable while its
  // topic is still set.
  const cardShown = step === 'card'
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, styles.veil, VEIL_FADE, { opacity: cardShown ? 1 : 0 }]} />
      <View
        pointerEvents="box-none"
        {...unreachableIf(!cardShown)}
        style={[StyleSheet.absoluteFill, styles.card, isLow && { paddingTop: top + spacing[40] }]}
      >
        <ChatTopicPreviewCard
          topic={topic}
          visible={cardShown}
          onPracticeRoleplay={() => topics.startPractice('roleplay')}
          onStartLesson={() => topics.startPractice('lesson')}
        />
      </View>
      <ChatTopicsSheet
        ref={sheet}
        onSelectTopic={topics.chooseTopic}
        onSelectUserTopic={topics.chooseOwnTopic}
        onDismiss={topics.resume}
      />
    </>
  )
}

/**
 * `leaveCard` waits for the same time before it clears the topic. A longer fade here would lose
 * the card's content before it is invisible.
 */
const VEIL_FADE = { transitionProperty: 'opacity', transitionDuration: TOPIC_CARD_FADE_MS } as const

const styles = StyleSheet.create({
  veil: {
    zIndex: 3,
    pointerEvents: 'none',
    backgroundColor: colors.background.subtle,
  },
  card: { zIndex: 5, alignItems: 'center', justifyContent: 'center' },
})

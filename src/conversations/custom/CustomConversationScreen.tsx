/*
 * Runs a spoken lesson or roleplay on screen, from the talk to its results. The outer component
 * decides once, when it mounts, whether a talk is possible, and otherwise renders nothing and
 * navigates away. The inner one gets its state and actions from `useCustomConversation` and
 * derives two moments from the outcome: when the talk is completed, input stops, open sheets close
 * and the congratulations mount; 300 ms later they cover the conversation, which then becomes
 * inactive. What differs between a lesson and a roleplay comes in through the props.
 */
import { useLocalSearchParams, useRouter } from 'expo-router'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { routeId } from '@/core/routeId'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { colors } from '@/design/tokens'
import { StatusBar } from '@/platform/screens/StatusBar'
import { useBackButton } from '@/platform/screens/useBackButton'
import { BrimoConversation } from '@/stage/conversation/BrimoConversation'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import { ConversationHelp, type ConversationHelpHandle } from '../help/ConversationHelp'
import { CustomConversationWordBankSheet } from '../help/CustomConversationWordBankSheet'
import type { ResultsProps } from '../results/ResultsLayout'
import { useSelectedTopicStore } from '../topic/useSelectedTopicStore'
import { CustomConversationCompleteOverlay } from './CustomConversationCompleteOverlay'
import type { CustomConversationKind } from './customConversation'
import { useCustomConversation } from './useCustomConversation'

/** After this time, the congratulations cover the conversation. */
const COVERED_MS = 300

/**
 * Keeps `Results` generic, so that `renderStats` sees `outcome.results` with the type of its own
 * kind.
 */
type Flow<Results> = ReturnType<typeof useCustomConversation<Results>>

type Props<Results> = {
  kind: CustomConversationKind<Results>
  /** Title of the congratulations. */
  splashTitle: string
  hasHints?: boolean
  renderStats: (layout: ResultsProps, flow: Flow<Results>) => ReactNode
}

/** The screen of a lesson or a roleplay. */
export function CustomConversationScreen<Results>(props: Props<Results>) {
  const router = useRouter()
  const params = useLocalSearchParams<{ conversationId?: string; title?: string }>()
  const conversationId = routeId(params.conversationId)
  const { conv } = useConversationContext()
  // Read once and without a subscription, so that a later selection can't change the topic of a
  // running talk. With neither an id nor a library topic this is undefined, and the screen closes.
  const [topic] = useState(() => {
    const { selected } = useSelectedTopicStore.getState()
    return conversationId === undefined && selected?.kind === 'library' ? selected.topic : undefined
  })
  // After a reload, there is no chat that could become this conversation.
  const [canTalk] = useState(conversationId === undefined ? topic !== undefined : conv.status !== 'IDLE')

  // Without history there is no screen to go back to, so the home screen replaces this one.
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/new/home'))
  // `leave` is a new function in each render. As an effect event it needs no place in the
  // dependencies, so the effect doesn't navigate again on a rerender.
  const leaveAtOnce = useEffectEvent(leave)
  useEffect(() => {
    if (!canTalk) leaveAtOnce()
  }, [canTalk])
  // Has to come after the hooks above, which must run in each render. Returning here also keeps
  // `useCustomConversation` unmounted, so it neither connects nor leaves a room.
  if (!canTalk) return null
  return (
    <CustomConversation
      key={conversationId}
      {...props}
      conversationId={conversationId}
      topic={topic}
      title={params.title ?? topic?.title ?? ''}
      onLeave={leave}
    />
  )
}

/**
 * Takes the types of the id and the topic from the hook's options, so that both stay in step.
 */
type ConversationProps<Results> = Props<Results> &
  Pick<Parameters<typeof useCustomConversation<Results>>[0], 'conversationId' | 'topic'> & {
    title: string
    onLeave: () => void
  }

function CustomConversation<Results>({
  kind,
  conversationId,
  topic,
  title,
  onLeave,
  ...props
}: ConversationProps<Results>) {
  const { t } = useLocalization()
  const router = useRouter()
  const language = useUserActiveLanguage()?.language
  // Connects when this component mounts and leaves the room when it unmounts.
  const flow = useCustomConversation({ kind, conversationId, topic, onLeave })
  const { conv, outcome, wordBank } = flow
  const footer = useConversationFooter(conv)
  const helpRef = useRef<ConversationHelpHandle>(null)
  const wordBankRef = useRef<BottomSheetHandle>(null)
  // The outcome exists as soon as the talk has ended, while its results and streak can still be
  // missing. If nothing was said, it stays undefined and the hook calls `onLeave` instead, so
  // there are no congratulations.
  const isCompleted = outcome !== undefined
  // Keep the conversation mounted until the congratulations cover it.
  const isCovered = useDelayedValue(isCompleted, COVERED_MS)

  // Back ends the conversation. Until the congratulations cover it, a second press has no effect and can't close the
  // results.
  useBackButton(!isCovered, flow.endConversation)

  // A sheet that is open when the tutor ends the talk would otherwise stay open during the
  // congratulations.
  const closeSheets = useEffectEvent(() => {
    helpRef.current?.dismiss()
    void wordBankRef.current?.dismiss()
  })
  useEffect(() => {
    if (isCompleted) closeSheets()
  }, [isCompleted])

  function openWordBank() {
    // The hook adds the prefix, so the event is sent as `chat_word_bank_opened`.
    flow.captureAnalytics('word_bank_opened')
    wordBankRef.current?.present()
  }

  // The streak arrives only after the practice has been counted. If the learner continues before
  // that, `newStreak` is still undefined and the streak screen is skipped.
  function goHome() {
    if (outcome?.newStreak) router.replace('/new/streak-completed')
    else if (router.canDismiss()) router.dismissAll()
    else router.replace('/new/home')
  }

  return (
    <View style={styles.screen}>
      <StatusBar style="dark" />
      <BrimoConversation
        api={conv}
        active={!isCovered}
        interactive={!isCompleted}
        onClose={flow.endConversation}
        onHelp={() => helpRef.current?.open()}
        onWordBankPress={openWordBank}
        footer={isCovered ? undefined : { ...footer, pointerEvents: isCompleted ? 'none' : footer.pointerEvents }}
      />
      <ConversationHelp ref={helpRef} conv={conv} onHint={props.hasHints ? flow.requestHint : undefined} />
      <CustomConversationWordBankSheet ref={wordBankRef} words={wordBank} language={language} />
      {isCompleted && (
        <CustomConversationCompleteOverlay
          splashTitle={props.splashTitle}
          kicker={t('new.conversation.complete.kicker', { title }).trim()}
          resultsReady={outcome.results !== undefined}
          renderStats={(layout) => props.renderStats(layout, flow)}
          onContinue={goHome}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.background.default } })

/*
 * Runs a live lesson or roleplay, from the created chat to the results. `Chat` takes the mode from
 * the route and the chat from a store, and shows `ReturnHome` unless it has both.
 * `ChatConversation` then connects the session and surrounds the shared `Conversation` with
 * extras: tips for lessons, suggested answers for roleplays and a word bank for either. When the
 * conversation ends, `leave` completes it and moves on.
 */
import { useLocalSearchParams, useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { z } from 'zod'
import { connectLesson, connectRoleplay } from '@/core/api/conversations'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import type { ConversationInitialization } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import type { SheetHandle } from '../controls/Sheet'
import { useBackOrHome } from '../controls/useBackOrHome'
import { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'
import { useWhenInFront } from '../controls/useWhenInFront'
import { Conversation } from '../conversation/Conversation'
import { completeConversation } from '../conversation/completeConversation'
import type { ConversationResult } from '../conversation/conversationOptions'
import type { HelpMenuAction } from '../conversation/HelpMenu'
import { ReturnHome } from '../conversation/ReturnHome'
import { TipCard, TipToggle } from '../conversation/Tips'
import { useClassicConversation } from '../conversation/useClassicConversation'
import { useHelpActions } from '../conversation/useHelpActions'
import { TranscriptHeaderButton } from '../transcript/TranscriptHeaderButton'
import { SuggestionCard } from './SuggestionCard'
import { useCreatedChat } from './useCreatedChat'
import { useSuggestion } from './useSuggestion'
import { WordBankSheet } from './WordBankSheet'

/** The conversation of a lesson or roleplay. */
export function Chat() {
  // `safeParse` does not throw on a missing or unknown mode but leaves `data` undefined, which
  // leads to `ReturnHome`.
  const { data: mode } = z.enum(CHAT_TYPES).safeParse(useLocalSearchParams().mode)
  // Reads the chat once, without subscribing to the store. The screen thus keeps its chat even
  // when the store is cleared or gets another one.
  const [chat] = useState(() => useCreatedChat.getState().chat)
  // Empties the store on unmount, so that the room token does not stay there after the screen is
  // gone.
  useEffect(() => () => useCreatedChat.setState({ chat: null }), [])
  return mode && chat ? <ChatConversation mode={mode} chat={chat} /> : <ReturnHome />
}

function ChatConversation({ mode, chat }: { mode: ChatType; chat: ConversationInitialization }) {
  const { id } = chat
  const { t } = useLocalization()
  const router = useRouter()
  const goBack = useBackOrHome()
  const whenInFront = useWhenInFront()
  const wordBank = useRef<SheetHandle>(null)
  // Shared by the tip toggle and the tip card, so that both work with the same animation.
  const zoom = useGatedZoomAnimation()
  const suggestion = useSuggestion()
  const isLesson = mode === CHAT_TYPES.LESSON
  // Adds the prefix, the mode and the chat id to an event, so `transcript_shown` is captured as
  // `chat_transcript_shown`. Properties passed in are spread last and win over these two.
  const report = (event: string, properties?: AnalyticsProperties) =>
    analytics.capture(`chat_${event}`, { mode, chat_id: id, ...properties })

  // `leave` can be passed before its definition because function declarations are hoisted.
  const conversation = useClassicConversation({
    mode,
    created: chat,
    connect: isLesson ? connectLesson : connectRoleplay,
    report,
    onEnded: leave,
  })
  const { session } = conversation
  const words = useLiveTranscriptStore((store) => store.wordBank)

  // Completing the conversation starts at once and is not awaited, so the navigation does not
  // depend on its outcome.
  function leave(result: ConversationResult) {
    void completeConversation(mode, result)
    whenInFront(() => {
      if (!result.session) return goBack()
      // `replace` takes the finished chat out of the history, so that going back from the results
      // does not return to it.
      router.replace({ pathname: '/chat_results', params: { id, mode, entryPoint: 'live' } })
    })
  }

  const commonActions = useHelpActions(conversation)
  // Goes into the help menu of roleplays only, since lessons show the tip card in the place of the
  // suggestion.
  const suggestAction: HelpMenuAction = {
    id: 'suggest',
    icon: 'bulb-outline',
    label: t('speak.conversation.help.suggest'),
    onPress() {
      report('response_suggestion_requested')
      // `request` catches a failed fetch itself, so its promise can be dropped here. Only the
      // button for another suggestion asks for a random one.
      void suggestion.request({ randomize: false })
    },
  }
  // The sheet is mounted only while there is a session and at least one word, so the ref can be
  // null.
  function openWordBank() {
    report('word_bank_opened')
    wordBank.current?.present()
  }
  return (
    <Conversation
      conversation={conversation}
      helpMenuActions={isLesson ? commonActions : [...commonActions, suggestAction]}
      headerRight={
        <>
          <TranscriptHeaderButton
            conversation={conversation}
            convoId={id}
            mode={mode}
            onPress={() => report('transcript_shown')}
          />
          {isLesson && (
            <TipToggle
              conversation={conversation}
              zoom={zoom}
              onToggle={(shown) => report(shown ? 'lesson_tip_shown' : 'lesson_tip_hidden')}
            />
          )}
        </>
      }
      footerLeft={
        words.length > 0 && (
          <PressableFeedback aria-label={t('new.conversation.wordBank.title')} onPress={openWordBank}>
            <Ionicons name="language" size={scaledFontSize(34)} />
          </PressableFeedback>
        )
      }
      speakPrompt={
        isLesson ? (
          <TipCard conversation={conversation} zoom={zoom} />
        ) : (
          session && <SuggestionCard suggestion={suggestion} language={session.language} voice={session.voice} />
        )
      }
    >
      {session && words.length > 0 && (
        <WordBankSheet ref={wordBank} data={words} language={session.language} voice={session.voice} />
      )}
    </Conversation>
  )
}

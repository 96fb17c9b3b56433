/*
 * Runs a tutor conversation through three phases, `home`, `talking` and `closing`, on the
 * conversation API that the provider shares. Pressing the start button shows the stage as active,
 * springs its progress to 1 and joins a session. Closing goes the other way: `beginEnd` must
 * agree, the stage plays its own close, and its callback leaves the room and returns to `home`.
 * The start button stays disabled until a learner is signed in, which the page brings about itself
 * through the control service.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { connectSession, createSession } from '@/core/api/conversations'
import { supabase } from '@/core/backend'
import { settings } from '@/core/settings'
import { Button } from '@/design/press/Button'
import { AppTextInput } from '@/design/text/AppTextInput'
import { colors, radius, spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { BrimoConversation, type BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { ConversationProvider } from '@/stage/conversation/ConversationProvider'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useConversationFooter } from '@/stage/conversation/useConversationFooter'
import { useTranscriptMorph } from '@/stage/transcript/useTranscriptMorph'
import type { ConversationApi } from '@/voice/ConversationApi'
import { joinConversation } from '@/voice/joinConversation'
import { WordInfoProvider } from '@/words/WordInfoProvider'

/** A conversation with the sandbox's tutor. The learner can speak or type. */
export function ConversationPage() {
  return (
    <ConversationProvider>
      <WordInfoProvider>
        <Stage />
      </WordInfoProvider>
    </ConversationProvider>
  )
}

/**
 * A component of its own, because `useConversationContext` needs the provider that
 * `ConversationPage` puts above it.
 */
function Stage() {
  const { conv } = useConversationContext()
  const isSignedIn = useSandboxLearner()
  const footer = useConversationFooter(conv)
  const stage = useRef<BrimoConversationHandle>(null)
  const progress = useSharedValue(0)
  const bodyOffsetY = useSharedValue(0)
  // `closing` is kept apart from `talking` so that the footer, the text field and the interaction
  // go at once, while `active` stays true until the stage has finished its close.
  const [phase, setPhase] = useState<'home' | 'talking' | 'closing'>('home')
  const transcript = useTranscriptMorph()
  const active = phase !== 'home'

  async function start() {
    setPhase('talking')
    // Critical damping for this spring is 2·√(28·1.2) ≈ 11.6. With damping 9 the progress runs
    // slightly past 1 before it settles, so its readers must accept values above 1.
    progress.set(withSpring(1, { mass: 1.2, damping: 9, stiffness: 28 }))
    await join(conv)
  }

  function close() {
    // A false result stops the close here, with phase and progress unchanged.
    if (!conv.beginEnd()) return
    setPhase('closing')
    progress.set(withTiming(0))
    const end = () => {
      conv.endAndLeaveRoom()
      setPhase('home')
    }
    // The stage is rendered in every phase, so the ref is set by now. If it were null, `end` would
    // not run and the phase would stay at `closing`.
    stage.current?.closeFromConversation(end)
  }

  return (
    <View style={styles.screen}>
      <BrimoConversation
        ref={stage}
        api={conv}
        active={active}
        interactive={phase === 'talking'}
        conversationProgress={progress}
        bodyOffsetYProgress={bodyOffsetY}
        footer={phase === 'talking' ? footer : undefined}
        onClose={close}
        onHelp={conv.requestRepeat}
      />
      {phase === 'talking' && !transcript.open && <TypedTurn conv={conv} />}
      {phase === 'home' && (
        <View style={styles.start}>
          <Button disabled={!isSignedIn} onPress={() => void start()}>
            Talk with the tutor
          </Button>
        </View>
      )}
    </View>
  )
}

function TypedTurn({ conv }: { conv: ConversationApi }) {
  const [text, setText] = useState('')
  return (
    <View pointerEvents="box-none" style={styles.typing}>
      <AppTextInput
        aria-label="Your turn"
        placeholder="Type your turn"
        value={text}
        onChangeText={setText}
        style={styles.field}
        onSubmitEditing={() => {
          // Sends the text of this render, so emptying the field on the next line doesn't change
          // the turn. The field empties without waiting for the result.
          void conv.submitTextTurn(text)
          setText('')
        }}
      />
    </View>
  )
}

function join(conv: ConversationApi) {
  conv.beginConversation()
  return joinConversation(conv, { mode: 'session', create: createSession, connect: connectSession })
}

/**
 * Without a signed-in learner, creates one with some weeks of practice and signs them in. Returns whether a learner is
 * signed in.
 */
function useSandboxLearner() {
  const { user, authInitialized } = useAuth()
  useEffect(() => {
    // Until auth is initialised, a missing user doesn't yet mean that nobody is signed in.
    if (user || !authInitialized) return
    // An address that ends in `/backend` becomes one that ends in `/control`. The `$` leaves an
    // earlier `backend` in the address alone.
    const control = settings.backendAddress.replace(/backend$/, 'control')
    const body = JSON.stringify({ kind: 'returning' })
    void fetch(`${control}/learners`, { method: 'POST', headers: { 'content-type': 'application/json' }, body })
      .then((answer) => answer.json())
      .then(({ session }) => supabase.auth.setSession(session))
  }, [user, authInitialized])
  return Boolean(user)
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background.default },
  start: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  field: {
    ...typeScale.bodyTextM,
    padding: spacing[16],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.subtle,
  },
  typing: { position: 'absolute', top: '74%', left: spacing[40], right: spacing[40], zIndex: 7 },
})

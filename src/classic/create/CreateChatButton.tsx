/*
 * Runs the whole path from a chosen topic to an open chat. A press checks voice support and the
 * microphone first, then sends the request, and only a created chat leads to navigation. The chat
 * travels to the next screen through the `useCreatedChat` store, while the route carries just its
 * mode and id.
 */
import { useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import Svg, { Circle, Path } from 'react-native-svg'
import { createLesson, createRoleplay } from '@/core/api/conversations'
import { CHAT_TYPES } from '@/core/constants'
import { getDeviceInfo } from '@/core/device'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { useLocalization } from '@/core/texts/useLocalization'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'
import { useCreatedChat } from '../chat/useCreatedChat'
import type { ActionModalHandle } from '../controls/ActionModal'
import { BlueButton } from '../controls/BlueButton'
import { CircularLoader } from '../controls/CircularLoader'
import { classicColors } from '../controls/colors'
import { MicrophoneModal } from '../controls/MicrophoneModal'

/** The topic of a new lesson or roleplay. */
export type ChatTopic =
  | { mode: typeof CHAT_TYPES.ROLEPLAY; userRole: string; aiRole: string; scenario: string }
  | { mode: typeof CHAT_TYPES.LESSON; goal: string; overview?: string[]; additional_instructions?: string }

/** Creates a lesson or roleplay and opens it. */
export function CreateChatButton({ topic, disabled = false }: { topic: ChatTopic; disabled?: boolean }) {
  const { t } = useLocalization()
  const router = useRouter()
  const [isCreating, setIsCreating] = useState(false)
  /** True once the learner has left the screen. */
  const isUnmounted = useRef(false)
  // The effect itself does nothing; its cleanup sets the flag that `createChat` reads once its
  // request has returned.
  useEffect(
    () => () => {
      isUnmounted.current = true
    },
    [],
  )
  const microphoneModal = useRef<ActionModalHandle>(null)

  // The checks run before `isCreating` is set, so a refusal leaves the button as it was, without a
  // loader.
  const createChat = useOneAtATime(async () => {
    Keyboard.dismiss()
    if (!requireVoiceSupport()) return
    if (!(await checkMicrophonePermission())) return microphoneModal.current?.present()
    setIsCreating(true)
    const chat = await createConversation(topic)
    // `createConversation` catches a failed request, so this line is reached after failures too
    // and the learner can press again.
    setIsCreating(false)
    // A learner who left during the request must not be pulled into the chat, so a late result is
    // dropped here.
    if (!chat || isUnmounted.current) return
    // The store is filled before navigating, so that the chat is there when the next screen first
    // renders.
    useCreatedChat.setState({ chat })
    // Going back to the tabs first removes the setup screens from the stack, so leaving the chat
    // leads to the tabs and not to this form.
    router.dismissTo('/(authenticated)/(tabs)')
    router.push({ pathname: '/chat', params: { mode: topic.mode, id: chat.id } })
  })

  return (
    <>
      <BlueButton
        disabled={disabled || isCreating}
        icon={isCreating ? <CircularLoader /> : <SpeechIcon size={36} />}
        onPress={() => void createChat()}
      >
        {t(topic.mode === CHAT_TYPES.ROLEPLAY ? 'speak.startTalking' : 'speak.lesson.start')}
      </BlueButton>
      <MicrophoneModal ref={microphoneModal} />
    </>
  )
}

/** Returns undefined if that fails. The learner then sees an error. */
async function createConversation({ mode, ...topic }: ChatTopic) {
  const deviceInfo = JSON.stringify(getDeviceInfo())
  try {
    // `mode` was split off above, so the `goal` key decides: { goal: 'Order food' } creates a
    // lesson, a topic without that key a roleplay. Even an empty `goal` would count.
    return await ('goal' in topic ? createLesson({ ...topic, deviceInfo }) : createRoleplay({ ...topic, deviceInfo }))
  } catch (error) {
    showError('error.conversation.init')
    captureError('[createConvo] Failed to create conversation', error, { mode })
  }
}

/** A speech bubble with three dots. */
function SpeechIcon({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 36 36">
      <Path
        d="M18 5C9.7 5 3 10.4 3 17.1c0 3.8 2.2 7.2 5.6 9.4l-1 4.5c-.1.6.5 1 1 .7l5.1-2.9c1.4.3 2.8.4 4.3.4 8.3 0 15-5.4 15-12.1S26.3 5 18 5Z"
        fill={classicColors.white}
      />
      {[11.5, 18, 24.5].map((x) => (
        <Circle key={x} cx={x} cy={17} r={2.2} fill={classicColors.primary} />
      ))}
    </Svg>
  )
}

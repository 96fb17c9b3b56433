/*
 * Shows a suggested text for the learner and the button that hides or shows it. The two are
 * separate components that meet in the preferences store and in one `zoom` object, which the
 * parent must pass to both. The button triggers the animation and changes the preference, and the
 * card then appears or disappears.
 */
import Animated from 'react-native-reanimated'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import type { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'
import { ConversationPrompt } from './ConversationPrompt'
import type { ClassicConversation } from './useClassicConversation'

type TipsProps = {
  conversation: ClassicConversation
  /** `TipToggle` triggers the animation, and `TipCard` plays it. */
  zoom: ReturnType<typeof useGatedZoomAnimation>
}

/**
 * Tips count as shown until a stored preference says otherwise.
 */
export const useShowsTips = () => useUserPreferencesStore(({ preferences }) => preferences?.show_tip ?? true)

/** Shows the tutor's tip: a text that the learner could say next. */
export function TipCard({ conversation: { conv, session }, zoom }: TipsProps) {
  const showsTips = useShowsTips()
  const tip = conv.speakPromptText
  // The session supplies the language and voice of the prompt, so a tip that arrives before it
  // stays hidden.
  if (!session || !tip || !showsTips) return null
  return (
    <Animated.View entering={zoom.entering} exiting={zoom.exiting} style={{ width: '100%' }}>
      <ConversationPrompt key={tip} text={tip} language={session.language} voice={session.voice} />
    </Animated.View>
  )
}

export function TipToggle({
  conversation: { status },
  zoom,
  onToggle,
}: TipsProps & { onToggle?: (shown: boolean) => void }) {
  const { t } = useLocalization()
  const showsTips = useShowsTips()
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)
  // The button exists only while the learner speaks or the answer is being prepared. The card does
  // not check the status.
  if (status !== 'LISTENING' && status !== 'AI_PROCESSING') return null
  return (
    <PressableFeedback
      aria-label={t('accessibility.tips')}
      aria-pressed={showsTips}
      hitSlop={8}
      onPress={() => {
        // Must come before the preference changes, because that change mounts or unmounts the card
        // that plays the animation.
        zoom.trigger()
        // Receives the new value, not the current one: false when the tips are about to be hidden.
        onToggle?.(!showsTips)
        void updatePreferences({ show_tip: !showsTips })
      }}
    >
      <Ionicons name="bulb-outline" size={scaledFontSize(25)} style={{ opacity: showsTips ? 1 : 0.5 }} />
    </PressableFeedback>
  )
}
